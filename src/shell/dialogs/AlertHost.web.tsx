import { useEffect, useState } from 'react';
import { addAlertHost, alerts } from '@/platform/window/alertQueue';
import { useStore } from '@/state/Store';
import { AlertDialog } from './AlertDialog';
import type * as Native from './AlertHost';

/** Shows the alerts of `showAlert`. Full-screen windows carry one of their own: the topmost shows them. */
export const AlertHost: typeof Native.AlertHost = () => {
  const [host] = useState(() => Symbol('alert host'));
  useEffect(() => addAlertHost(host), [host]);
  const alert = useStore(alerts, ({ waiting, hosts }) => (hosts.at(-1) === host ? waiting[0] : undefined));
  return alert && <AlertDialog key={alert.id} alert={alert} />;
};
