import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

/** In a browser it follows the visibility of the page, and is never "inactive". */
export type AppActivity = 'active' | 'inactive' | 'background' | 'unknown';

const known: readonly AppActivity[] = ['active', 'inactive', 'background'];

function activityOf(state: unknown): AppActivity {
  return known.find((activity) => activity === state) ?? 'unknown';
}

export function appActivity(): AppActivity {
  return activityOf(AppState.currentState);
}

/** Calls back at every change. Returns the function that stops it. */
export function onAppActivity(listener: (activity: AppActivity) => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => listener(activityOf(state)));
  return () => subscription.remove();
}

const isActive = () => appActivity() === 'active';

/**
 * Calls back once the app has been in front for this long without a break: in the background a phone stops the timers, and
 * the late ones would all go off as the user returns. Returns the function that cancels it.
 */
export function afterTimeInFront(ms: number, act: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const start = () => {
    clearTimeout(timer);
    if (isActive()) timer = setTimeout(finish, ms);
  };
  const stopListening = onAppActivity(start);
  const cancel = () => {
    clearTimeout(timer);
    stopListening();
  };
  const finish = () => {
    cancel();
    act();
  };
  start();
  return cancel;
}

export function useAppActive(): boolean {
  return useSyncExternalStore(onAppActivity, isActive, () => true);
}
