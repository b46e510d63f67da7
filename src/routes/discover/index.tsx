import { DiscoverScreen } from '@/search/discover/DiscoverScreen';

export default function DiscoverRoute() {
  return <DiscoverScreen />;
}
