import { ComingScreen } from '@/start/ComingScreen';

export default function GuardadosRoute() {
  return <ComingScreen />;
}
