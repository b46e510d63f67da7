import { useLocalSearchParams } from 'expo-router';
import { EditVideo } from '@/creation/edit-video/EditVideo';
import { firstParam } from '@/platform/links/firstParam';

export default function EditVideoRoute() {
  const id = firstParam(useLocalSearchParams().id) ?? '';
  return <EditVideo key={id} id={id} />;
}
