import { ComingScreen } from '@/start/ComingScreen';

export default function MenuRateRoute() {
  return <ComingScreen />;
}
