import { useLocalSearchParams } from 'expo-router';
import { CreatePhotoShort } from '@/creation/photo-short/CreatePhotoShort';
import { CreatePostScreen } from '@/creation/post/CreatePostScreen';
import { firstParam } from '@/platform/links/firstParam';

export default function CreatePost() {
  const { mode, uri } = useLocalSearchParams();
  return firstParam(mode) === 'photos' ? <CreatePhotoShort uri={firstParam(uri)} /> : <CreatePostScreen />;
}
