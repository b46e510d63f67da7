import { ComingScreen } from '@/start/ComingScreen';

export default function HelpMenuRoute() {
  return <ComingScreen />;
}
