import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuAboutRoute() {
  return <ComingScreen />;
}
