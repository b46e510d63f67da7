import { useLocalSearchParams } from 'expo-router';
import { CamaraScreen } from '@/creation/camera/CamaraScreen';

export default function CamaraRoute() {
  const { mode } = useLocalSearchParams();
  return <CamaraScreen mode={[mode].flat()[0]} />;
}
