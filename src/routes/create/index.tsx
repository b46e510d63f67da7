import { useLocalSearchParams } from 'expo-router';
import { useMemo } from 'react';
import { readHandedOver } from '@/creation/publish/handedOver';
import { PublishScreen } from '@/creation/publish/PublishScreen';

export default function CreateRoute() {
  // The router makes a new object for every render.
  const params = JSON.stringify(useLocalSearchParams());
  const handedOver = useMemo(() => readHandedOver(JSON.parse(params)), [params]);
  return <PublishScreen handedOver={handedOver} />;
}
