import { ComingScreen } from '@/start/ComingScreen';

export default function VideoCoverRoute() {
  return <ComingScreen />;
}
