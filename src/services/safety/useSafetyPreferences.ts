/*
 * Lets a component read the shared safety state and follow its changes.
 */
import { useStore } from '@/state/Store';
import type { SafetyState } from './safetyState';
import { safetyPreferences } from './safetyStore';

export function useSafetyPreferences(): SafetyState {
  return useStore(safetyPreferences);
}
