import { ComingScreen } from '@/start/ComingScreen';

export default function MenuHelpCenterRoute() {
  return <ComingScreen />;
}
