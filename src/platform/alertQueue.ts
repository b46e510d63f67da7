export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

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

/** Alerts wait for each other: the first one is on screen. */
let queue: readonly PendingAlert[] = [];
/** Dialog hosts in the order they appeared. The last one lies on top of the others. */
let hosts: readonly symbol[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function changed() {
  for (const listener of listeners) listener();
}

export function subscribeAlerts(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** The alert that this host has to show now. */
export function alertFor(host: symbol): PendingAlert | null {
  return hosts.at(-1) === host ? (queue[0] ?? null) : null;
}

export function addAlertHost(host: symbol): () => void {
  hosts = [...hosts, host];
  changed();
  return () => {
    hosts = hosts.filter((other) => other !== host);
    changed();
  };
}

export function enqueueAlert(alert: Omit<PendingAlert, 'id'>): void {
  lastId += 1;
  queue = [...queue, { ...alert, id: lastId }];
  changed();
}

/** Takes an alert off the screen, then runs what was chosen. Only the first answer to an alert counts. */
export function answerAlert(alert: PendingAlert, choice: AlertButton | null): void {
  if (!queue.some(({ id }) => id === alert.id)) return;
  queue = queue.filter(({ id }) => id !== alert.id);
  changed();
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
