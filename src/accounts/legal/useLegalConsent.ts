import { useRef, useState } from 'react';
import { withProfileDeadline } from '@/accounts/profileProgress';
import { signOut } from '@/accounts/signOut';
import { auth } from '@/shell/backend/firebase';
import { acceptLegalTerms } from './acceptLegalTerms';

/** Accepting the terms and leaving instead. Where an accepted person goes next is not decided here. */
export function useLegalConsent(onError: (text: string) => void) {
  const [checked, setChecked] = useState(false);
  const [saving, setSaving] = useState(false);
  const running = useRef(false);

  const accept = async () => {
    if (running.current || !checked) return;
    const uid = auth.currentUser?.uid;
    if (!uid) {
      onError('Inicia sesión para continuar.');
      return;
    }
    running.current = true;
    setSaving(true);
    onError('');
    try {
      await withProfileDeadline(acceptLegalTerms(true));
    } catch {
      if (auth.currentUser?.uid === uid) onError('No se pudo guardar. Inténtalo de nuevo.');
    } finally {
      running.current = false;
      setSaving(false);
    }
  };

  const leave = () => signOut().catch(() => onError('Inténtalo de nuevo'));

  return { checked, setChecked, saving, accept, leave };
}
