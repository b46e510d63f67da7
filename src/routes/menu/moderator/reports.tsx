import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuModeratorReportsRoute() {
  return <ComingScreen />;
}
