import { LegalScreen } from '@/accounts/legal/LegalScreen';

export default function TermsConsentRoute() {
  return <LegalScreen consent />;
}
