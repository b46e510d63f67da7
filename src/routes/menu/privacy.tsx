import { LegalScreen } from '@/accounts/legal/LegalScreen';

export default function MenuPrivacyRoute() {
  return <LegalScreen kind="privacy" />;
}
