import { ComingScreen } from '@/shell/start/ComingScreen';

export default function EditProfileRoute() {
  return <ComingScreen />;
}
