import { ComingScreen } from '@/shell/start/ComingScreen';

export default function InviteCodeRoute() {
  return <ComingScreen />;
}
