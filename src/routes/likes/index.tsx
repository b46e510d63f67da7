import { ComingScreen } from '@/start/ComingScreen';

export default function LikesRoute() {
  return <ComingScreen />;
}
