import { ComingScreen } from '@/start/ComingScreen';

export default function ManagePostIdRoute() {
  return <ComingScreen />;
}
