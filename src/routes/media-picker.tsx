import { ComingScreen } from '@/start/ComingScreen';

export default function MediaPickerRoute() {
  return <ComingScreen />;
}
