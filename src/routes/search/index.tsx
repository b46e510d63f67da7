import { ComingScreen } from '@/shell/start/ComingScreen';

export default function SearchRoute() {
  return <ComingScreen />;
}
