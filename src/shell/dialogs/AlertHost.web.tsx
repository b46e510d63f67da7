import { useGlobalSearchParams, usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { addAlertHost, alerts, dismissAlerts } from '@/platform/window/alertQueue';
import { useStore } from '@/state/Store';
import { useLatest } from '@/state/useLatest';
import { AlertDialog } from './AlertDialog';
import type * as Native from './AlertHost';

/** Shows the alerts of `showAlert`. Full-screen windows carry one of their own: the topmost shows them. */
export const AlertHost: typeof Native.AlertHost = () => {
  const [host] = useState(() => Symbol('alert host'));
  useEffect(() => addAlertHost(host), [host]);
  const alert = useStore(alerts, ({ waiting, hosts }) => (hosts.at(-1) === host ? waiting[0] : undefined));
  return (
    alert && (
      <>
        <AlertDialog key={alert.id} alert={alert} />
        <DismissOnBrowserBack />
      </>
    )
  );
};

/**
 * Dismisses the alerts when the user leaves their page by the browser's back or forward button. The app's own "back"
 * fires the same event, but only after the router has moved, so the address then matches the page already.
 */
function DismissOnBrowserBack() {
  const page = useLatest({ path: usePathname(), params: useGlobalSearchParams() });
  useEffect(() => {
    const check = () => {
      const { path, params } = page.current;
      const isSamePath = path === location.pathname || encodeURI(path) === location.pathname;
      const hasSameParams = [...new URLSearchParams(location.search)].every(([name, value]) => params[name] === value);
      if (!isSamePath || !hasSameParams) dismissAlerts();
    };
    // Capturing, to run before the router's own listener.
    addEventListener('popstate', check, true);
    return () => removeEventListener('popstate', check, true);
  }, []);
  return null;
}
