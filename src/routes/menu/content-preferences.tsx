import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuContentPreferencesRoute() {
  return <ComingScreen />;
}
