import { useLocalSearchParams } from 'expo-router';
import { EditVideo } from '@/creation/edit-video/EditVideo';

export default function EditVideoRoute() {
  const [id = ''] = [useLocalSearchParams().id].flat();
  return <EditVideo key={id} id={id} />;
}
