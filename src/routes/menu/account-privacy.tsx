import { ComingScreen } from '@/start/ComingScreen';

export default function MenuAccountPrivacyRoute() {
  return <ComingScreen />;
}
