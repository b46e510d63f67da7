import { ComingScreen } from '@/shell/start/ComingScreen';

export default function VideoVideodetailv2Route() {
  return <ComingScreen />;
}
