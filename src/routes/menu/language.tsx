import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MenuLanguageRoute() {
  return <ComingScreen />;
}
