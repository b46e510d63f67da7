import { ComingScreen } from '@/start/ComingScreen';

export default function MenuContentPreferencesRoute() {
  return <ComingScreen />;
}
