import { ComingScreen } from '@/shell/start/ComingScreen';

export default function RewardsMissionsRoute() {
  return <ComingScreen />;
}
