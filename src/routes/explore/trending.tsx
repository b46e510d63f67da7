import { ComingScreen } from '@/shell/start/ComingScreen';

export default function ExploreTrendingRoute() {
  return <ComingScreen />;
}
