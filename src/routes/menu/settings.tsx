import { ComingScreen } from '@/start/ComingScreen';

export default function MenuSettingsRoute() {
  return <ComingScreen />;
}
