import { ComingScreen } from '@/start/ComingScreen';

export default function MenuFindPeopleRoute() {
  return <ComingScreen />;
}
