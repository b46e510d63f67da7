import { ComingScreen } from '@/start/ComingScreen';

export default function GroupsRoute() {
  return <ComingScreen />;
}
