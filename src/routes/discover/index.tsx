import { ComingScreen } from '@/shell/start/ComingScreen';

export default function DiscoverRoute() {
  return <ComingScreen />;
}
