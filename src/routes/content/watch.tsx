import { ComingScreen } from '@/start/ComingScreen';

export default function ContentWatchRoute() {
  return <ComingScreen />;
}
