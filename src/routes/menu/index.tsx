import { MenuScreen } from '@/settings/hub/MenuScreen';

export default function MenuRoute() {
  return <MenuScreen />;
}
