import { useEffect, useState } from 'react';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { readOnServer } from '@/services/data/readOnServer';
import { recordAt } from '@/services/data/records';
import { unlessDone } from '@/services/data/unlessDone';
import { writeNow } from '@/services/data/writeNow';
import { requireSignedIn } from '@/services/session';
import { useWorking } from '@/shell/controls/useWorking';
import { useTellElsewhere } from '@/shell/dialogs/useTellElsewhere';
import { useLatest } from '@/state/useLatest';

const OUTCOME_MS = 2200;

async function savePrivateProfile(privateProfile: boolean): Promise<void> {
  const me = recordAt(COLLECTIONS.users, requireSignedIn());
  await unlessDone(
    writeNow((transaction) => transaction.update(me, { privateProfile })),
    async () => (await readOnServer(me))?.privateProfile === privateProfile,
  );
}

/** The privacy switch. It moves at once and goes back if saving fails; `outcome` tells for a moment how that ended. */
export function usePrivateProfile(stored: boolean) {
  const t = useKeyedText();
  const tellElsewhere = useTellElsewhere();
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
      tellElsewhere(asWritten(t('account_privacy_title')), asWritten(t('privacy_save_error')));
    }
  });

  return { isPrivate, saving, outcome, change };
}
