import { LegalScreen } from '@/accounts/legal/LegalScreen';

export default function TermsConsent() {
  return <LegalScreen consent />;
}
