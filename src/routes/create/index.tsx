import { PublishScreen } from '@/creation/publish/PublishScreen';
import { useHandedOver } from '@/creation/useHandedOver';

export default function CreateRoute() {
  return <PublishScreen handedOver={useHandedOver()} />;
}
