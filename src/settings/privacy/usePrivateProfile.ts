import { useEffect, useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { requireSignedIn } from '@/services/session';
import { useWorking } from '@/shell/controls/useWorking';
import { useLatest } from '@/state/useLatest';

const OUTCOME_MS = 2200;

async function savePrivateProfile(privateProfile: boolean): Promise<void> {
  const me = recordAt(COLLECTIONS.users, requireSignedIn());
  await writeNow((transaction) => transaction.update(me, { privateProfile }));
}

/** The privacy switch. It moves at once and goes back if saving fails; `outcome` tells for a moment how that ended. */
export function usePrivateProfile(stored: boolean) {
  const [isPrivate, setPrivate] = useState(stored);
  const [outcome, setOutcome] = useState<'saved' | 'failed'>();

  // Also follows a change on another device, and a write that arrived although its answer didn't.
  useEffect(() => setPrivate(stored), [stored]);

  useEffect(() => {
    if (!outcome) return;
    const timer = setTimeout(() => setOutcome(undefined), OUTCOME_MS);
    return () => clearTimeout(timer);
  }, [outcome]);

  const latestStored = useLatest(stored);
  const { working: saving, run: change } = useWorking(async (wanted: boolean) => {
    setPrivate(wanted);
    setOutcome(undefined);
    try {
      await savePrivateProfile(wanted);
      setOutcome('saved');
    } catch (error) {
      logFailure('ACCOUNT PRIVACY UPDATE', error);
      setPrivate(latestStored.current);
      setOutcome('failed');
    }
  });

  return { isPrivate, saving, outcome, change };
}
