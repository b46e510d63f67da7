import { ComingScreen } from '@/shell/start/ComingScreen';

export default function PromotionsCreateRoute() {
  return <ComingScreen />;
}
