import { CreateTabScreen } from '@/creation/create-tab/CreateTabScreen';
import { useHandedOver } from '@/creation/useHandedOver';

export default function TabsCreateRoute() {
  return <CreateTabScreen handedOver={useHandedOver()} />;
}
