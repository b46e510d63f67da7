import { ComingScreen } from '@/shell/start/ComingScreen';

export default function InterestsRoute() {
  return <ComingScreen />;
}
