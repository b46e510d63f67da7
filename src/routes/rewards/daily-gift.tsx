import { ComingScreen } from '@/shell/start/ComingScreen';

export default function RewardsDailyGiftRoute() {
  return <ComingScreen />;
}
