import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuPrivacyRoute() {
  return <ComingScreen />;
}
