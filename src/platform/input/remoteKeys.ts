import { DeviceEventEmitter, Platform } from 'react-native';

export type RemoteKeyActions = Partial<Record<'playPause' | 'left' | 'right' | 'menu', () => unknown>>;

/** Android reports a key when it goes down, again while it is held, and when it comes up. */
const KEY_UP = 1;

const listeners: (() => RemoteKeyActions)[] = [];

/**
 * Runs an action for each key of an Android television's remote. Of several listeners only the latest acts, as with the
 * back button. Returns the function that stops it.
 */
export function onRemoteKey(actions: () => RemoteKeyActions): () => void {
  if (!Platform.isTV) return () => {};
  listeners.push(actions);
  const subscription = DeviceEventEmitter.addListener(
    'onHWKeyEvent',
    ({ eventType, eventKeyAction }: { eventType: keyof RemoteKeyActions; eventKeyAction: number }) => {
      if (eventKeyAction === KEY_UP && listeners.at(-1) === actions) actions()[eventType]?.();
    },
  );
  return () => {
    subscription.remove();
    listeners.splice(listeners.indexOf(actions), 1);
  };
}
