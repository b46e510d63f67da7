import { useLocalSearchParams } from 'expo-router';
import { useEffect, useMemo, useState } from 'react';
import { newUuid } from '@/platform/device/uuid';
import { dropDraft } from '@/services/drafts';
import { type HandedOver, readHandedOver } from './handedOver';

/** What the route's parameters hand over. It keeps its identity until they change. */
export function useHandedOver(): HandedOver {
  // The router makes a new object for every render.
  const params = JSON.stringify(useLocalSearchParams());
  // A page that no other step has opened begins a creation, which ends with that page.
  const [creation] = useState(newUuid);
  useEffect(() => () => dropDraft(draftOf(creation)), [creation]);
  return useMemo(() => readHandedOver({ creation, ...JSON.parse(params) }), [creation, params]);
}

/** Under which name the texts of a video are kept between the steps of its creation. */
export const draftOf = (creation: string) => `video of creation ${creation}`;
