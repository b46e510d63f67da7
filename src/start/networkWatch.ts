import { appActivity, onAppActivity } from '@/platform/device/appLifecycle';
import { checkNetworkAnew, type NetworkState, onNetworkChange, readNetworkState } from '@/platform/device/networkState';
import { logFailure } from '@/platform/errorCode';

export type NetworkStatus = 'online' | 'offline' | 'unknown';

const CONFIRM_AFTER = 2000;

export function getNetworkStatus({ connected, reachable }: NetworkState): NetworkStatus {
  if (connected === false || (connected === true && reachable === false)) return 'offline';
  return connected === true && reachable === true ? 'online' : 'unknown';
}

interface NetworkEvents {
  /** Called once per outage, after a second check has confirmed it. */
  onLoss: () => void;
  /** Called only after `onLoss`. */
  onReturn: () => void;
}

/** Reports lasting network outages and their end, while the app is in the foreground. Returns a stop function. */
export function watchNetwork({ onLoss, onReturn }: NetworkEvents): () => void {
  let stopped = false;
  let lossTold = false;
  let turn = 0;
  let confirmation: ReturnType<typeof setTimeout> | undefined;
  // The second check has begun: the next "offline" is its own answer.
  let isConfirming = false;

  const inFront = () => !stopped && appActivity() === 'active';

  const dropConfirmation = () => {
    clearTimeout(confirmation);
    confirmation = undefined;
    isConfirming = false;
  };

  const ask = async (errorTag: string, read = readNetworkState) => {
    turn += 1;
    const asked = turn;
    try {
      const status = getNetworkStatus(await read());
      if (asked === turn) take(status);
    } catch (error) {
      logFailure(errorTag, error);
    }
  };

  const returned = () => {
    turn += 1;
    dropConfirmation();
    if (!lossTold) return;
    lossTold = false;
    onReturn();
  };

  const suspectLoss = () => {
    if (lossTold) return;
    if (isConfirming) {
      lossTold = true;
      onLoss();
      return;
    }
    confirmation ??= setTimeout(() => {
      isConfirming = true;
      void ask('NETWORK CONFIRM', checkNetworkAnew);
    }, CONFIRM_AFTER);
  };

  const take = (status: NetworkStatus) => {
    if (!inFront()) return;
    if (status === 'online') returned();
    if (status === 'offline') suspectLoss();
  };

  void ask('NETWORK INITIAL CHECK');
  const stopChanges = onNetworkChange((state) => take(getNetworkStatus(state)));
  const stopActivity = onAppActivity((activity) => {
    dropConfirmation();
    turn += 1;
    if (activity === 'active') void ask('NETWORK FOREGROUND CHECK');
  });

  return () => {
    stopped = true;
    turn += 1;
    dropConfirmation();
    stopChanges();
    stopActivity();
  };
}
