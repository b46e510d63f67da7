import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuTermRoute() {
  return <ComingScreen />;
}
