import { ComingScreen } from '@/start/ComingScreen';

export default function PromotionsCreateRoute() {
  return <ComingScreen />;
}
