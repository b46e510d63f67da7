import { ComingScreen } from '@/shell/start/ComingScreen';

export default function AuthCreateProfileRoute() {
  return <ComingScreen />;
}
