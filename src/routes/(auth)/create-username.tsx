import { ComingScreen } from '@/shell/start/ComingScreen';

export default function AuthCreateUsernameRoute() {
  return <ComingScreen />;
}
