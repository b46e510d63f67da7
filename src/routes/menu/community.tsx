import { ComingScreen } from '@/start/ComingScreen';

export default function MenuCommunityRoute() {
  return <ComingScreen />;
}
