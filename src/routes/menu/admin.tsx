import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuAdminRoute() {
  return <ComingScreen />;
}
