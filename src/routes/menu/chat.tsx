import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuChatRoute() {
  return <ComingScreen />;
}
