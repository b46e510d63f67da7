import { ComingScreen } from '@/shell/start/ComingScreen';

export default function AuthCreateNameRoute() {
  return <ComingScreen />;
}
