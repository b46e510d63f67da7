import { MenuHubScreen } from '@/settings/hub/MenuHubScreen';

export default function MenuRoute() {
  return <MenuHubScreen />;
}
