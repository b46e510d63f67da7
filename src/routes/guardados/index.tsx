import { SideDrawerScreen } from '@/settings/drawer/SideDrawerScreen';

export default function GuardadosRoute() {
  return <SideDrawerScreen />;
}
