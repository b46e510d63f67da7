import { useLocalSearchParams } from 'expo-router';
import { useMemo, useState } from 'react';
import { newUuid } from '@/platform/device/uuid';
import { type HandedOver, readHandedOver } from './handedOver';

/** What the route's parameters hand over. It keeps its identity until they change. */
export function useHandedOver(): HandedOver {
  // The router makes a new object for every render.
  const params = JSON.stringify(useLocalSearchParams());
  // A page that no other step has opened begins a creation.
  const [creation] = useState(newUuid);
  return useMemo(() => readHandedOver({ creation, ...JSON.parse(params) }), [creation, params]);
}
