import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MediaPickerRoute() {
  return <ComingScreen />;
}
