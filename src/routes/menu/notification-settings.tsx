import { ComingScreen } from '@/start/ComingScreen';

export default function MenuNotificationSettingsRoute() {
  return <ComingScreen />;
}
