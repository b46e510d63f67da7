import { VideoCover } from '@/creation/trim/PlaceholderScreens';
import { useHandedOver } from '@/creation/useHandedOver';

export default function VideoCoverRoute() {
  return <VideoCover video={useHandedOver().video?.address} />;
}
