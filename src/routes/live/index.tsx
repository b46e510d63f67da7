import { ComingScreen } from '@/shell/start/ComingScreen';

export default function LiveRoute() {
  return <ComingScreen />;
}
