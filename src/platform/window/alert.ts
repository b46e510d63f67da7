import { Alert } from 'react-native';
import { Store, useStore } from '@/state/Store';
import { type AlertButton, type AlertOptions, OK } from './alertQueue';

/** The newest alert, until it is answered. Android may drop an older one unanswered. */
const open = new Store<symbol | null>(null);

/** The system's alert, with texts as they are. Screens call `showAlert`, which translates. */
export function presentAlert(
  title: string,
  message = '',
  buttons: readonly AlertButton[] = OK,
  options: AlertOptions = {},
): void {
  const alert = Symbol(title);
  const closeThen = (act?: () => void) => () => {
    if (open.get() === alert) open.set(null);
    act?.();
  };
  open.set(alert);
  const answers = buttons.map((button) => ({ ...button, onPress: closeThen(button.onPress) }));
  Alert.alert(title, message, answers, { ...options, onDismiss: closeThen(options.onDismiss) });
}

export function useIsAlertOpen(): boolean {
  return useStore(open) !== null;
}
