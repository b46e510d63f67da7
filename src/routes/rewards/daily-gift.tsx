import { ComingScreen } from '@/start/ComingScreen';

export default function RewardsDailyGiftRoute() {
  return <ComingScreen />;
}
