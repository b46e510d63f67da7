import { ComingScreen } from '@/start/ComingScreen';

export default function NotificationsRoute() {
  return <ComingScreen />;
}
