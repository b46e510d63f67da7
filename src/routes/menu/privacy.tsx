import { LegalScreen } from '@/accounts/legal/LegalScreen';

export default function PrivacyScreen() {
  return <LegalScreen kind="privacy" />;
}
