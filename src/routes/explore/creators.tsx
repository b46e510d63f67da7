import { ComingScreen } from '@/shell/start/ComingScreen';

export default function ExploreCreatorsRoute() {
  return <ComingScreen />;
}
