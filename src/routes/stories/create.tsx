import { ComingScreen } from '@/shell/start/ComingScreen';

export default function StoriesCreateRoute() {
  return <ComingScreen />;
}
