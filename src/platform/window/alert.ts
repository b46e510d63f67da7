import { Alert } from 'react-native';
import type { AlertButton, AlertOptions } from './alertQueue';

/** The system's alert, with texts as they are. Screens call `showAlert`, which translates. */
export function presentAlert(
  title: string,
  message = '',
  buttons?: readonly AlertButton[],
  options?: AlertOptions,
): void {
  Alert.alert(title, message, buttons ? [...buttons] : undefined, options);
}
