import { ComingScreen } from '@/shell/start/ComingScreen';

export default function TabsCommunityRoute() {
  return <ComingScreen />;
}
