import { useLocalSearchParams } from 'expo-router';
import { EditPostScreen } from '@/creation/manage-post/EditPostScreen';
import { firstParam } from '@/platform/links/firstParam';
import { COLLECTIONS } from '@/records/collections';

export default function ManagePostRoute() {
  const { id, collection } = useLocalSearchParams();
  const isVideo = firstParam(collection) === COLLECTIONS.videos;
  return <EditPostScreen id={firstParam(id) ?? ''} collection={isVideo ? COLLECTIONS.videos : COLLECTIONS.posts} />;
}
