import { ComingScreen } from '@/start/ComingScreen';

export default function MenuAboutRoute() {
  return <ComingScreen />;
}
