import { HelpCenterScreen } from '@/settings/help/HelpCenterScreen';

export default function MenuHelpCenterRoute() {
  return <HelpCenterScreen />;
}
