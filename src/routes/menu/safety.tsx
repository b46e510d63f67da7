import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuSafetyRoute() {
  return <ComingScreen />;
}
