import { ComingScreen } from '@/shell/start/ComingScreen';

export default function TabsRoute() {
  return <ComingScreen />;
}
