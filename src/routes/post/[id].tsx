import { ComingScreen } from '@/shell/start/ComingScreen';

export default function PostIdRoute() {
  return <ComingScreen />;
}
