import { useLocalSearchParams } from 'expo-router';
import { useMemo } from 'react';
import { type HandedOver, readHandedOver } from './handedOver';

/** What the route's parameters hand over. It keeps its identity until they change. */
export function useHandedOver(): HandedOver {
  // The router makes a new object for every render.
  const params = JSON.stringify(useLocalSearchParams());
  return useMemo(() => readHandedOver(JSON.parse(params)), [params]);
}
