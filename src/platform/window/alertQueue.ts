import { Store } from '@/state/Store';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** The buttons of an alert that names none. */
export const OK: readonly AlertButton[] = [{ text: 'OK' }];

export interface AlertOptions {
  /** Lets a touch outside the dialog, or the back button, close it. */
  cancelable?: boolean;
  onDismiss?: () => void;
}

export interface PendingAlert {
  id: number;
  title: string;
  message: string;
  buttons: readonly AlertButton[];
  options: AlertOptions;
}

interface Alerts {
  /** The queue of alerts. The first one is on screen. */
  waiting: readonly PendingAlert[];
  /** Dialog hosts in the order they appeared. The last one lies on top of the others, and shows the alert. */
  hosts: readonly symbol[];
}

export const alerts = new Store<Alerts>({ waiting: [], hosts: [] });
let lastId = 0;

export function addAlertHost(host: symbol): () => void {
  alerts.update({ hosts: [...alerts.get().hosts, host] });
  return () => alerts.update({ hosts: alerts.get().hosts.filter((other) => other !== host) });
}

export function enqueueAlert(alert: Omit<PendingAlert, 'id'>): void {
  lastId += 1;
  alerts.update({ waiting: [...alerts.get().waiting, { ...alert, id: lastId }] });
}

/** Takes an alert off the screen, then runs what was chosen. Only the first answer to an alert counts. */
export function answerAlert(alert: PendingAlert, choice: AlertButton | null): void {
  const { waiting } = alerts.get();
  const left = waiting.filter(({ id }) => id !== alert.id);
  if (left.length === waiting.length) return;
  alerts.update({ waiting: left });
  if (choice) choice.onPress?.();
  else alert.options.onDismiss?.();
}

/** What Escape and the back button mean: the cancel button, else the only one, else a plain dismissal if allowed. */
export function escapeAlert(alert: PendingAlert): void {
  const { buttons, options } = alert;
  const cancel = buttons.find(({ style }) => style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined);
  if (cancel) answerAlert(alert, cancel);
  else if (options.cancelable) answerAlert(alert, null);
}
