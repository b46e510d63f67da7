import { ComingScreen } from '@/shell/start/ComingScreen';

export default function NotificationsRoute() {
  return <ComingScreen />;
}
