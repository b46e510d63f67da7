import { useGlobalSearchParams, usePathname } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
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
 * fires the same event, but only after the router has moved: the page is then ahead of the address.
 */
function DismissOnBrowserBack() {
  const path = usePathname();
  const params = useLatest(useGlobalSearchParams());
  const isAhead = useRef(false);
  useEffect(() => {
    const isAtAddress = () =>
      (path === location.pathname || encodeURI(path) === location.pathname) &&
      [...new URLSearchParams(location.search)].every(([name, value]) => params.current[name] === value);
    // A push or a replace has written the address by then. Going back takes longer, and may pass another tab's address.
    isAhead.current = true;
    const timer = setTimeout(() => {
      isAhead.current = !isAtAddress();
    });
    const check = () => {
      if (!isAhead.current && !isAtAddress()) dismissAlerts();
      isAhead.current = false;
      clearTimeout(timer);
    };
    // Capturing, to run before the router's own listener.
    addEventListener('popstate', check, true);
    return () => {
      clearTimeout(timer);
      removeEventListener('popstate', check, true);
    };
  }, [path]);
  return null;
}
