import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuSettingsRoute() {
  return <ComingScreen />;
}
