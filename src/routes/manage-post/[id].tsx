import { ComingScreen } from '@/shell/start/ComingScreen';

export default function ManagePostIdRoute() {
  return <ComingScreen />;
}
