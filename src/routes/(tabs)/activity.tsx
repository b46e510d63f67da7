import { ComingScreen } from '@/shell/start/ComingScreen';

export default function TabsActivityRoute() {
  return <ComingScreen />;
}
