import { ComingScreen } from '@/start/ComingScreen';

export default function MenuAdminRoute() {
  return <ComingScreen />;
}
