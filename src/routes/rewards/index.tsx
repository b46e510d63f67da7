import { ComingScreen } from '@/shell/start/ComingScreen';

export default function RewardsRoute() {
  return <ComingScreen />;
}
