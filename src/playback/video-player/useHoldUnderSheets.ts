import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { sheetLayers } from '@/shell/sheets/sheetLayers';
import { useStore } from '@/state/Store';
import type { OwnPlayer } from '../own-player/OwnPlayer';

/** One sheet may open another after it has gone. */
const BETWEEN_SHEETS = 500;

/** The next video would take an open sheet away, with what was typed into it: the player waits until it has closed. */
export function useHoldUnderSheets(own: OwnPlayer): void {
  const isFocused = useIsFocused();
  const isUnderSheet = useStore(sheetLayers, (layers) => layers.length > 0) && isFocused;
  useEffect(() => {
    if (!isUnderSheet) return;
    const release = own.holdAtEnd();
    return () => void setTimeout(release, BETWEEN_SHEETS);
  }, [own, isUnderSheet]);
}
