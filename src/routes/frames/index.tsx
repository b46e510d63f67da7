import { ComingScreen } from '@/shell/start/ComingScreen';

export default function FramesRoute() {
  return <ComingScreen />;
}
