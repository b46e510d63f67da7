import { Alert } from 'react-native';
import type { AlertButton, AlertOptions } from './alertQueue';

/** Shows a message that has to be answered. Without buttons it has a plain "OK". */
export function showAlert(title: string, message = '', buttons?: readonly AlertButton[], options?: AlertOptions): void {
  Alert.alert(title, message, buttons ? [...buttons] : undefined, options);
}
