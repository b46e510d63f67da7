import { useLocalSearchParams } from 'expo-router';
import { CamaraScreen } from '@/creation/camera/CamaraScreen';
import { firstParam } from '@/platform/links/firstParam';

export default function CamaraRoute() {
  const { mode } = useLocalSearchParams();
  return <CamaraScreen mode={firstParam(mode)} />;
}
