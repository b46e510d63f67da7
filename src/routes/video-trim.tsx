import { VideoTrimScreen } from '@/creation/trim/VideoTrimScreen';
import { useHandedOver } from '@/creation/useHandedOver';

export default function VideoTrimRoute() {
  return <VideoTrimScreen video={useHandedOver().video?.address} />;
}
