import { ComingScreen } from '@/start/ComingScreen';

export default function TabsProfileRoute() {
  return <ComingScreen />;
}
