import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuFindPeopleRoute() {
  return <ComingScreen />;
}
