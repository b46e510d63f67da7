import { ComingScreen } from '@/start/ComingScreen';

export default function CreatePostRoute() {
  return <ComingScreen />;
}
