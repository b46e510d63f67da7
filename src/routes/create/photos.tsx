import { ComingScreen } from '@/shell/start/ComingScreen';

export default function CreatePhotosRoute() {
  return <ComingScreen />;
}
