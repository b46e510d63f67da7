import { AccountPrivacyScreen } from '@/settings/privacy/AccountPrivacyScreen';

export default function MenuAccountPrivacyRoute() {
  return <AccountPrivacyScreen />;
}
