import { FramesScreen } from '@/rewards/frames/FramesScreen';

export default function FramesRoute() {
  return <FramesScreen />;
}
