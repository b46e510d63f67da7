import { ComingScreen } from '@/shell/start/ComingScreen';

export default function CamaraRoute() {
  return <ComingScreen />;
}
