import { ComingScreen } from '@/start/ComingScreen';

export default function GroupsIdRoute() {
  return <ComingScreen />;
}
