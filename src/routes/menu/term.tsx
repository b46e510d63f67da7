import { LegalScreen } from '@/accounts/legal/LegalScreen';

export default function TermsScreen() {
  return <LegalScreen kind="terms" />;
}
