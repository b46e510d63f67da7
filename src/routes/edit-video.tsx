import { ComingScreen } from '@/start/ComingScreen';

export default function EditVideoRoute() {
  return <ComingScreen />;
}
