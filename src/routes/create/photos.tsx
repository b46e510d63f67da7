import { ComingScreen } from '@/start/ComingScreen';

export default function CreatePhotosRoute() {
  return <ComingScreen />;
}
