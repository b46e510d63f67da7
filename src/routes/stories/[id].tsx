import { ComingScreen } from '@/shell/start/ComingScreen';

export default function StoriesIdRoute() {
  return <ComingScreen />;
}
