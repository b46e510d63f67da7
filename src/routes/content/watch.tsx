import { ComingScreen } from '@/shell/start/ComingScreen';

export default function ContentWatchRoute() {
  return <ComingScreen />;
}
