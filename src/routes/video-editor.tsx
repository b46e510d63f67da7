import { VideoEditorScreen } from '@/creation/editor/VideoEditorScreen';
import { useHandedOver } from '@/creation/useHandedOver';

export default function VideoEditorRoute() {
  return <VideoEditorScreen handedOver={useHandedOver()} />;
}
