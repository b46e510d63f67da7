import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuCommunityRoute() {
  return <ComingScreen />;
}
