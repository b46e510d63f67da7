import { ComingScreen } from '@/shell/start/ComingScreen';

export default function InterestsTopicsRoute() {
  return <ComingScreen />;
}
