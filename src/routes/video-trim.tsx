import { ComingScreen } from '@/start/ComingScreen';

export default function VideoTrimRoute() {
  return <ComingScreen />;
}
