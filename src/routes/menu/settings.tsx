import { SettingsScreen } from '@/settings/SettingsScreen';

export default function MenuSettingsRoute() {
  return <SettingsScreen />;
}
