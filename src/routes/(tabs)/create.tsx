import { ComingScreen } from '@/start/ComingScreen';

export default function TabsCreateRoute() {
  return <ComingScreen />;
}
