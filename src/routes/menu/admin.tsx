import { useLocalSearchParams } from 'expo-router';
import { AdminScreen } from '@/admin/centre/AdminScreen';
import { firstParam, type Param } from '@/platform/links/firstParam';

export default function AdminRoute() {
  const { section } = useLocalSearchParams<{ section?: Param }>();
  return <AdminScreen section={firstParam(section)} />;
}
