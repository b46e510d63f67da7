import { ComingScreen } from '@/start/ComingScreen';

export default function MenuMessagesRoute() {
  return <ComingScreen />;
}
