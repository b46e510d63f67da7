import { ComingScreen } from '@/start/ComingScreen';

export default function GroupsCreateRoute() {
  return <ComingScreen />;
}
