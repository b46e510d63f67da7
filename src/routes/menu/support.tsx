import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuSupportRoute() {
  return <ComingScreen />;
}
