import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuRateRoute() {
  return <ComingScreen />;
}
