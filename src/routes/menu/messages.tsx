import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuMessagesRoute() {
  return <ComingScreen />;
}
