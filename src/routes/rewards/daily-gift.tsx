import { DailyGiftScreen } from '@/rewards/hub/DailyGiftScreen';

export default function RewardsDailyGiftRoute() {
  return <DailyGiftScreen />;
}
