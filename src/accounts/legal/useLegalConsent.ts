/*
 * Holds the tick of the consent box and runs the two ways off the page, turning failures into text
 * for onError.
 */
import { useState } from 'react';
import { auth } from '@/shell/backend/firebase';
import { useWorking } from '@/shell/controls/useWorking';
import { withProfileDeadline } from '../profile/profileProgress';
import { signOut } from '../signOut';
import { acceptLegalTerms } from './acceptLegalTerms';

/** Accepting the terms and leaving instead. Where an accepted person goes next is not decided here. */
export function useLegalConsent(onError: (text: string) => void) {
  const [checked, setChecked] = useState(false);

  const { working: saving, run: accept } = useWorking(async () => {
    if (!checked) return;
    const uid = auth.currentUser?.uid;
    if (!uid) {
      onError('Inicia sesión para continuar.');
      return;
    }
    onError('');
    try {
      await withProfileDeadline(acceptLegalTerms(true));
    } catch {
      // The user may have changed during the wait. Comparing with the id taken before it keeps a
      // late failure from being shown to somebody else, or after a sign-out.
      if (auth.currentUser?.uid === uid) onError('No se pudo guardar. Inténtalo de nuevo.');
    }
  });

  const leave = () => signOut().catch(() => onError('Inténtalo de nuevo'));

  return { checked, setChecked, saving, accept, leave };
}
