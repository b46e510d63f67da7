import { ComingScreen } from '@/start/ComingScreen';

export default function SearchRoute() {
  return <ComingScreen />;
}
