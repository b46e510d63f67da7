import { ComingScreen } from '@/shell/start/ComingScreen';

export default function VideoCoverRoute() {
  return <ComingScreen />;
}
