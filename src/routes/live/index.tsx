import { ComingScreen } from '@/start/ComingScreen';

export default function LiveRoute() {
  return <ComingScreen />;
}
