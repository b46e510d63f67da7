import { ComingScreen } from '@/shell/start/ComingScreen';

export default function AuthForgotPasswordRoute() {
  return <ComingScreen />;
}
