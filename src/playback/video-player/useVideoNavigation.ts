import { useMemo } from 'react';
import { logFailure } from '@/platform/errorCode';
import { useLatest } from '@/state/useLatest';

export type NavigationAction = () => unknown;

interface Actions {
  onNext?: NavigationAction;
  onPrevious?: NavigationAction;
  onEnd?: NavigationAction;
}

/** What asked for the next video, for the log. */
type Reason = 'finish' | 'button';

/** Goes to the next and the previous video, one call at a time each. An ended video goes on too, where it can. */
export function useVideoNavigation(actions: Actions) {
  const latest = useLatest(actions);

  return useMemo(() => {
    const next = oneAtATime('NEXT');
    const previous = oneAtATime('PREVIOUS');
    return {
      triggerNext: (reason: Reason = 'finish') => next(latest.current.onNext ?? latest.current.onEnd, reason),
      triggerPrevious: () => previous(latest.current.onPrevious),
    };
  }, []);
}

function oneAtATime(name: 'NEXT' | 'PREVIOUS') {
  let isBusy = false;
  return async (action: NavigationAction | undefined, reason = '') => {
    if (isBusy) {
      console.info(`${name} LOCKED:`, reason);
      return;
    }
    if (!action) {
      console.info(`${name} CALLBACK UNAVAILABLE:`, reason);
      return;
    }
    isBusy = true;
    console.info(`VIDEO ${name} START:`, reason);
    try {
      await action();
      console.info(`VIDEO ${name} COMPLETE:`, reason);
    } catch (error) {
      logFailure(`${name} CALLBACK`, error);
    } finally {
      isBusy = false;
    }
  };
}
