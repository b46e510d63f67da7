import { ComingScreen } from '@/shell/start/ComingScreen';

export default function TabsProfileRoute() {
  return <ComingScreen />;
}
