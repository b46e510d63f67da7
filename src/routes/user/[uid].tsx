import { ComingScreen } from '@/start/ComingScreen';

export default function UserUidRoute() {
  return <ComingScreen />;
}
