import { ComingScreen } from '@/start/ComingScreen';

export default function RewardsShopRoute() {
  return <ComingScreen />;
}
