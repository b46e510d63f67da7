import { ComingScreen } from '@/shell/start/ComingScreen';

export default function ShortsIdRoute() {
  return <ComingScreen />;
}
