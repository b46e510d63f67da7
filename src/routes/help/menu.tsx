import { HelpMenuScreen } from '@/settings/HelpMenuScreen';

export default function HelpMenuRoute() {
  return <HelpMenuScreen />;
}
