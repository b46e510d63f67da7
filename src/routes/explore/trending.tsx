import { TrendingScreen } from '@/search/trending/TrendingScreen';

export default function ExploreTrendingRoute() {
  return <TrendingScreen />;
}
