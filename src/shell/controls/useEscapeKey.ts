import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { onEscapeKey } from '@/platform/input/escapeKey';

/** Closes a page by Escape, in a browser. What lies on top of the page closes first. */
export function useEscapeKey(close: () => void): void {
  useFocusEffect(useCallback(() => onEscapeKey(close), [close]));
}
