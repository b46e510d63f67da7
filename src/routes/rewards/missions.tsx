import { ComingScreen } from '@/start/ComingScreen';

export default function RewardsMissionsRoute() {
  return <ComingScreen />;
}
