import { ComingScreen } from '@/start/ComingScreen';

export default function MenuLanguageRoute() {
  return <ComingScreen />;
}
