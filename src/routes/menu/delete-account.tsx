import { DeleteAccountScreen } from '@/settings/delete-account/DeleteAccountScreen';

export default function MenuDeleteAccountRoute() {
  return <DeleteAccountScreen />;
}
