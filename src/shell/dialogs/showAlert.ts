import { uiText, type Wording } from '@/i18n/uiText';
import { presentAlert } from '@/platform/window/alert';
import type { AlertButton, AlertOptions } from '@/platform/window/alertQueue';

type Button = Omit<AlertButton, 'text'> & { text: Wording };

/** Shows a message that has to be answered; without buttons it has a plain "OK". All texts are translated. */
export function showAlert(
  title: Wording,
  message: Wording = '',
  buttons?: readonly Button[],
  options?: AlertOptions,
): void {
  const translated = buttons?.map((button) => ({ ...button, text: uiText(button.text) }));
  presentAlert(uiText(title), uiText(message), translated, options);
}

interface Question {
  title: Wording;
  message?: Wording;
  /** The button that says yes. */
  confirm: Wording;
  destructive?: boolean;
}

/** Asks a question with "Cancelar" and one other button. Resolves with whether the user agreed. */
export function askToConfirm({ title, message, confirm, destructive }: Question): Promise<boolean> {
  return new Promise((resolve) => {
    const refuse = () => resolve(false);
    const buttons: Button[] = [
      { text: 'Cancelar', style: 'cancel', onPress: refuse },
      { text: confirm, style: destructive ? 'destructive' : 'default', onPress: () => resolve(true) },
    ];
    showAlert(title, message, buttons, { onDismiss: refuse });
  });
}
