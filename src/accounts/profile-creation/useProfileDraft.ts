import { useEffect, useRef, useState } from 'react';
import { firstPicture } from '@/records/displayImage';
import { textOf } from '@/records/fields';
import { tidyProfileName } from '@/records/names';
import { useUid } from '@/services/session';
import { auth } from '@/shell/backend/firebase';
import { observeProfileName } from '../profile/profileName';
import { observeEditableProfile } from '../profile/profileSetup';
import type { ProfileDraft } from './profileProblem';
import { usernameFromName } from './username';

function initialDraft(): ProfileDraft {
  const name = tidyProfileName(auth.currentUser?.displayName);
  return { name, username: '', bio: '', photo: '', banner: '', types: [] };
}

/** What the person enters, over what is already known of them. Late answers never replace what was entered by hand. */
export function useProfileDraft() {
  // After a reload the page renders before the session is restored.
  const uid = useUid();
  const [draft, setDraft] = useState(initialDraft);
  const edited = useRef(new Set<keyof ProfileDraft>());

  useEffect(() => {
    if (!uid) return;
    const prefill = (known: Partial<ProfileDraft>) => {
      const untouched = Object.entries(known).filter(([field]) => !edited.current.has(field as keyof ProfileDraft));
      setDraft((current) => ({ ...current, ...Object.fromEntries(untouched) }));
    };
    const stopName = observeProfileName(uid, (name) => prefill({ name }));
    const stopRecord = observeEditableProfile(
      uid,
      (record) => {
        const name = textOf(record.display_name) || textOf(record.displayName);
        prefill({
          ...(name && { name }),
          photo: firstPicture(record, ['photo_url', 'photoURL', 'avatar']) ?? '',
          banner: firstPicture(record, ['banner_url', 'banner']) ?? '',
          bio: textOf(record.biografia) || textOf(record.bio),
        });
        setDraft((current) => ({ ...current, username: current.username || textOf(record.username) }));
      },
      () => undefined,
    );
    return () => {
      stopName();
      stopRecord();
    };
  }, [uid]);

  const edit = (changes: Partial<ProfileDraft>) => {
    for (const field of Object.keys(changes)) edited.current.add(field as keyof ProfileDraft);
    setDraft((current) => ({ ...current, ...changes }));
  };

  /** The username follows the name until the person chooses one. */
  const editName = (name: string) => {
    edit({ name });
    if (!edited.current.has('username')) setDraft((current) => ({ ...current, username: usernameFromName(name) }));
  };

  return { draft, edit, editName };
}
