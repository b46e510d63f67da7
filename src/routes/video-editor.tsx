import { ComingScreen } from '@/start/ComingScreen';

export default function VideoEditorRoute() {
  return <ComingScreen />;
}
