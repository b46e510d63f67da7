import { ComingScreen } from '@/shell/start/ComingScreen';

export default function EditVideoRoute() {
  return <ComingScreen />;
}
