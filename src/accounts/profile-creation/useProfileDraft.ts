/*
 * Builds the draft from two layers: what is known of the person, and over it what they have
 * entered. The lower one starts with the account's name and is filled by two observers once there
 * is a uid. The upper one lives in the draft store, so facts that arrive late can't overwrite an
 * entry.
 */
import { useEffect, useState } from 'react';
import { firstPicture } from '@/records/displayImage';
import { textOf } from '@/records/fields';
import { tidyProfileName } from '@/records/names';
import { useDraft } from '@/services/drafts';
import { useUid } from '@/services/session';
import { auth } from '@/shell/backend/firebase';
import { useStore } from '@/state/Store';
import { observeProfileName } from '../profile/profileName';
import { observeEditableProfile } from '../profile/profileSetup';
import { FIRST_PROFILE } from '../stepDrafts';
import type { ProfileDraft } from './profileProblem';
import { usernameFromName } from './username';

/**
 * An absent field means "not entered", which differs from an entered empty text: that one hides
 * the known value.
 */
const NOTHING: Partial<ProfileDraft> = {};

function knownAtFirst(): ProfileDraft {
  const name = tidyProfileName(auth.currentUser?.displayName);
  return { name, username: '', bio: '', photo: '', banner: '', types: [] };
}

/** What the person enters, over what is already known of them. */
export function useProfileDraft() {
  // After a reload the page renders before the session is restored.
  const uid = useUid();
  const [known, setKnown] = useState(knownAtFirst);
  const typed = useDraft(FIRST_PROFILE, NOTHING);
  const entered = useStore(typed);

  useEffect(() => {
    // Runs again as soon as the uid is there.
    if (!uid) return;
    // Merged into the latest state, because the two observers report in no fixed order and each
    // knows only some of the fields.
    const learn = (facts: Partial<ProfileDraft>) => setKnown((before) => ({ ...before, ...facts }));
    const stopName = observeProfileName(uid, (name) => learn({ name }));
    const stopRecord = observeEditableProfile(
      uid,
      (record) => {
        // An empty name is left out below, so that a record without one doesn't wipe out a name
        // already known.
        const name = textOf(record.display_name) || textOf(record.displayName);
        learn({
          ...(name && { name }),
          username: textOf(record.username),
          photo: firstPicture(record, ['photo_url', 'photoURL', 'avatar']) ?? '',
          banner: firstPicture(record, ['banner_url', 'banner']) ?? '',
          bio: textOf(record.biografia) || textOf(record.bio),
        });
      },
      () => undefined,
    );
    return () => {
      stopName();
      stopRecord();
    };
  }, [uid]);

  // The username follows the name until the person chooses one.
  const username = entered.name === undefined ? known.username : usernameFromName(entered.name);
  // The order decides: entries win over the derived username, and that wins over the known one.
  // Entering just the name 'José' gives 'jose'; an entered username stays, even when emptied.
  const draft: ProfileDraft = { ...known, username, ...entered };
  return {
    draft,
    edit: (changes: Partial<ProfileDraft>) => typed.update(changes),
    /** With what has been entered since the page was last rendered. */
    latestDraft: (): ProfileDraft => ({ ...draft, ...typed.get() }),
  };
}
