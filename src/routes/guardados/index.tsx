import { ComingScreen } from '@/shell/start/ComingScreen';

export default function GuardadosRoute() {
  return <ComingScreen />;
}
