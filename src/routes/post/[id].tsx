import { ComingScreen } from '@/start/ComingScreen';

export default function PostIdRoute() {
  return <ComingScreen />;
}
