import { RewardsScreen } from '@/rewards/hub/RewardsScreen';

export default function RewardsRoute() {
  return <RewardsScreen />;
}
