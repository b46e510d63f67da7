import { ComingScreen } from '@/shell/start/ComingScreen';

export default function LikesRoute() {
  return <ComingScreen />;
}
