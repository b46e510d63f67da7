import { useLocalSearchParams } from 'expo-router';
import { CreatePhotoShort } from '@/creation/photo-short/CreatePhotoShort';
import { firstParam } from '@/platform/links/firstParam';

export default function CreatePhotosRoute() {
  return <CreatePhotoShort uri={firstParam(useLocalSearchParams().uri)} />;
}
