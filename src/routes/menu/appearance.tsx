import { AppearanceScreen } from '@/settings/appearance/AppearanceScreen';

export default function MenuAppearanceRoute() {
  return <AppearanceScreen />;
}
