import { useEffect, useState, useSyncExternalStore } from 'react';
import { addAlertHost, alertFor, subscribeAlerts } from '@/platform/alertQueue';
import { AlertDialog } from './AlertDialog';

/** Shows the alerts of `showAlert`. Full-screen windows carry one of their own: the topmost shows them. */
export function AlertHost() {
  const [host] = useState(() => Symbol('alert host'));
  useEffect(() => addAlertHost(host), [host]);
  const alert = useSyncExternalStore(subscribeAlerts, () => alertFor(host));
  return alert && <AlertDialog key={alert.id} alert={alert} />;
}
