import { ComingScreen } from '@/start/ComingScreen';

export default function StoriesIdRoute() {
  return <ComingScreen />;
}
