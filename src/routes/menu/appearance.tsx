import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuAppearanceRoute() {
  return <ComingScreen />;
}
