import { ComingScreen } from '@/shell/start/ComingScreen';

export default function AuthRegisterRoute() {
  return <ComingScreen />;
}
