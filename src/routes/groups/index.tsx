import { ComingScreen } from '@/shell/start/ComingScreen';

export default function GroupsRoute() {
  return <ComingScreen />;
}
