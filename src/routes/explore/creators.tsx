import { ComingScreen } from '@/start/ComingScreen';

export default function ExploreCreatorsRoute() {
  return <ComingScreen />;
}
