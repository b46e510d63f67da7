import { ComingScreen } from '@/start/ComingScreen';

export default function MenuRoute() {
  return <ComingScreen />;
}
