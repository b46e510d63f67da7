import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuRoute() {
  return <ComingScreen />;
}
