import { ComingScreen } from '@/start/ComingScreen';

export default function MusicMusicdetailRoute() {
  return <ComingScreen />;
}
