import { ComingScreen } from '@/start/ComingScreen';

export default function StoriesCreateRoute() {
  return <ComingScreen />;
}
