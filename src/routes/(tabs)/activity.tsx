import { ComingScreen } from '@/start/ComingScreen';

export default function TabsActivityRoute() {
  return <ComingScreen />;
}
