import { useEffect, useSyncExternalStore } from 'react';
import type { SafetyState } from './safetyState';
import { getSafetyPreferences, startSafetyPreferences, subscribeSafetyPreferences } from './safetyStore';

export function useSafetyPreferences(): SafetyState {
  useEffect(startSafetyPreferences, []);
  return useSyncExternalStore(subscribeSafetyPreferences, getSafetyPreferences, getSafetyPreferences);
}
