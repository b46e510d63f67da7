import { ComingScreen } from '@/shell/start/ComingScreen';

export default function GroupsCreateRoute() {
  return <ComingScreen />;
}
