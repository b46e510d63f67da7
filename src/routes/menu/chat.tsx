import { ComingScreen } from '@/start/ComingScreen';

export default function MenuChatRoute() {
  return <ComingScreen />;
}
