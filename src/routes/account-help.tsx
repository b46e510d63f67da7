import { ComingScreen } from '@/shell/start/ComingScreen';

export default function AccountHelpRoute() {
  return <ComingScreen />;
}
