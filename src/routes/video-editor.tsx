import { ComingScreen } from '@/shell/start/ComingScreen';

export default function VideoEditorRoute() {
  return <ComingScreen />;
}
