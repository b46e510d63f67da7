import { ComingScreen } from '@/start/ComingScreen';

export default function VideoFilterRoute() {
  return <ComingScreen />;
}
