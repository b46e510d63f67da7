import { ComingScreen } from '@/start/ComingScreen';

export default function FramesRoute() {
  return <ComingScreen />;
}
