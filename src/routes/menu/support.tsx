import { ComingScreen } from '@/start/ComingScreen';

export default function MenuSupportRoute() {
  return <ComingScreen />;
}
