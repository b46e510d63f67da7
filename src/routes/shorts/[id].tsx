import { ComingScreen } from '@/start/ComingScreen';

export default function ShortsIdRoute() {
  return <ComingScreen />;
}
