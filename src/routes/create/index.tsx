import { ComingScreen } from '@/shell/start/ComingScreen';

export default function CreateRoute() {
  return <ComingScreen />;
}
