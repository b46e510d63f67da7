import { ComingScreen } from '@/shell/start/ComingScreen';

export default function TabsCreateRoute() {
  return <ComingScreen />;
}
