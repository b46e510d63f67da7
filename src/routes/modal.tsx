import { ComingScreen } from '@/shell/start/ComingScreen';

export default function ModalRoute() {
  return <ComingScreen />;
}
