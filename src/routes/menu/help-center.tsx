import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuHelpCenterRoute() {
  return <ComingScreen />;
}
