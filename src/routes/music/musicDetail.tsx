import { ComingScreen } from '@/shell/start/ComingScreen';

export default function MusicMusicdetailRoute() {
  return <ComingScreen />;
}
