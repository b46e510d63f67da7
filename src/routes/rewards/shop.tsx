import { ComingScreen } from '@/shell/start/ComingScreen';

export default function RewardsShopRoute() {
  return <ComingScreen />;
}
