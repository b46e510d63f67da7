import { ComingScreen } from '@/start/ComingScreen';

export default function MenuAppearanceRoute() {
  return <ComingScreen />;
}
