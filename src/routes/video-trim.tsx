import { ComingScreen } from '@/shell/start/ComingScreen';

export default function VideoTrimRoute() {
  return <ComingScreen />;
}
