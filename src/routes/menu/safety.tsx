import { ComingScreen } from '@/start/ComingScreen';

export default function MenuSafetyRoute() {
  return <ComingScreen />;
}
