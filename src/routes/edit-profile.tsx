import { ComingScreen } from '@/start/ComingScreen';

export default function EditProfileRoute() {
  return <ComingScreen />;
}
