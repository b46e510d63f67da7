import { ComingScreen } from '@/shell/start/ComingScreen';

export default function UserUidRoute() {
  return <ComingScreen />;
}
