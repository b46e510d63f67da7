import { NotificationSettingsScreen } from '@/activity/preferences/NotificationSettingsScreen';

export default function NotificationSettingsRoute() {
  return <NotificationSettingsScreen />;
}
