import { ComingScreen } from '@/start/ComingScreen';

export default function RewardsRoute() {
  return <ComingScreen />;
}
