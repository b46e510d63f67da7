import { ComingScreen } from '@/shell/start/ComingScreen';

export default function CreatePostRoute() {
  return <ComingScreen />;
}
