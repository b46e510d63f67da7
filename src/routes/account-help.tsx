import { useLocalSearchParams } from 'expo-router';
import { AccountHelpScreen } from '@/accounts/help/AccountHelpScreen';

export default function AccountHelpRoute() {
  const { email } = useLocalSearchParams<{ email?: string | string[] }>();
  return <AccountHelpScreen email={typeof email === 'string' ? email : ''} />;
}
