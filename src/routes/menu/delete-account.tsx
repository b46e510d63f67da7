import { ComingScreen } from '@/start/ComingScreen';

export default function MenuDeleteAccountRoute() {
  return <ComingScreen />;
}
