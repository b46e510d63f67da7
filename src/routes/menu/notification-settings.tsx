import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuNotificationSettingsRoute() {
  return <ComingScreen />;
}
