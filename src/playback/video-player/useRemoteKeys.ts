import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { onRemoteKey, type RemoteKeyActions } from '@/platform/input/remoteKeys';
import { useLatest } from '@/state/useLatest';

/** Answers a television's remote while the page has the focus. */
export function useRemoteKeys(actions: RemoteKeyActions): void {
  const latest = useLatest(actions);
  useFocusEffect(useCallback(() => onRemoteKey(() => latest.current), []));
}
