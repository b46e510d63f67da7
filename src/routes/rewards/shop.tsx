import { ShopScreen } from '@/rewards/shop/ShopScreen';

export default function RewardsShopRoute() {
  return <ShopScreen />;
}
