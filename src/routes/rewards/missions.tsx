import { MissionsScreen } from '@/rewards/missions/MissionsScreen';

export default function RewardsMissionsRoute() {
  return <MissionsScreen />;
}
