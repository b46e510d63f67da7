import { ComingScreen } from '@/shell/start/ComingScreen';

export default function TermsConsentRoute() {
  return <ComingScreen />;
}
