import { ComingScreen } from '@/shell/start/ComingScreen';

export default function HelpMenuRoute() {
  return <ComingScreen />;
}
