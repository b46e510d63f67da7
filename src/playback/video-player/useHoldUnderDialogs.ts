import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useIsAlertOpen } from '@/platform/window/alert';
import { sheetLayers } from '@/shell/sheets/sheetLayers';
import { useStore } from '@/state/Store';
import type { OwnPlayer } from '../own-player/OwnPlayer';

/** A sheet or an alert may open after another has gone. */
const BETWEEN_DIALOGS = 500;

/**
 * The next video would take an open sheet away, with what was typed into it, and stand behind a question about this one:
 * the player waits until sheets and alerts have closed.
 */
export function useHoldUnderDialogs(own: OwnPlayer): void {
  const isFocused = useIsFocused();
  const isUnderSheet = useStore(sheetLayers, (layers) => layers.length > 0);
  const isUnderAlert = useIsAlertOpen();
  const isHeld = isFocused && (isUnderSheet || isUnderAlert);
  useEffect(() => {
    if (!isHeld) return;
    const release = own.holdAtEnd();
    return () => void setTimeout(release, BETWEEN_DIALOGS);
  }, [own, isHeld]);
}
