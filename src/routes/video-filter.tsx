import { ComingScreen } from '@/shell/start/ComingScreen';

export default function VideoFilterRoute() {
  return <ComingScreen />;
}
