import { ComingScreen } from '@/start/ComingScreen';

export default function ExploreTrendingRoute() {
  return <ComingScreen />;
}
