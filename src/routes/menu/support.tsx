import { SupportScreen } from '@/settings/help/SupportScreen';

export default function MenuSupportRoute() {
  return <SupportScreen />;
}
