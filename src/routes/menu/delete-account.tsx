import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuDeleteAccountRoute() {
  return <ComingScreen />;
}
