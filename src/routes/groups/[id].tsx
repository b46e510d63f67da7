import { ComingScreen } from '@/shell/start/ComingScreen';

export default function GroupsIdRoute() {
  return <ComingScreen />;
}
