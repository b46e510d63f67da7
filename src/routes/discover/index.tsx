import { ComingScreen } from '@/start/ComingScreen';

export default function DiscoverRoute() {
  return <ComingScreen />;
}
