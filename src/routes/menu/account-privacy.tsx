import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuAccountPrivacyRoute() {
  return <ComingScreen />;
}
