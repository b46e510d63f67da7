import { Redirect, useLocalSearchParams } from 'expo-router';

export default function MusicDetailRoute() {
  const { id, trackId } = useLocalSearchParams<{ id?: string; trackId?: string }>();
  const params = { id: id || trackId || '', mediaType: 'music', source: 'apple-music' };
  return <Redirect href={{ pathname: '/video/videoDetailV2', params }} />;
}
