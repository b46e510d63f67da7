import { ComingScreen } from '@/start/ComingScreen';

export default function MenuModeratorReportsRoute() {
  return <ComingScreen />;
}
