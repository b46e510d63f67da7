import { LegalScreen } from '@/accounts/legal/LegalScreen';

export default function MenuTermRoute() {
  return <LegalScreen kind="terms" />;
}
