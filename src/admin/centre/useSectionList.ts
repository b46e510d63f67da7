import { useId, useMemo, useState } from 'react';
import { listOf } from '@/records/fields';
import { usePagedLoad } from '@/services/data/usePagedLoad';
import { mapLoad } from '@/state/load';
import { ADMIN_LOAD, type AdminAccess, adminAccess, adminRequest } from '../adminRequest';
import { isRefusal } from '../changes';
import { entryKey, reviewItemOf } from '../reviewItem';
import { hasList, type Section } from './sections';

const NO_ACCESS: AdminAccess = { allowed: false, role: '' };

interface Listeners {
  showError: (phrase: string) => void;
  onRefused: () => void;
}

/** Loads the list of a section. Before every page it asks the server whether the user still has access. */
export function useSectionList(section: Section, search: string, { showError, onRefused }: Listeners) {
  const [access, setAccess] = useState(NO_ACCESS);
  // A reload is a new load, not a refresh: entries that have been decided must not stay on screen meanwhile.
  const [round, setRound] = useState(0);

  async function readPage(cursor: unknown, signal: AbortSignal) {
    showError('');
    try {
      const answer = await adminAccess();
      if (signal.aborted) return { items: [] };
      if (!answer.allowed) throw new Error('permission-denied');
      setAccess(answer);
      return hasList(section) ? await readEntries(section, search, cursor) : { items: [] };
    } catch (error) {
      if (!signal.aborted) showFailure(error);
      throw error;
    }
  }

  function showFailure(error: unknown) {
    if (!isRefusal(error, 'permission-denied')) return showError('No se pudo completar');
    showError('Esta sección está disponible solo para administradores autorizados.');
    setAccess(NO_ACCESS);
    onRefused();
  }

  const { load } = usePagedLoad(['reviewList', useId(), section, search, round], readPage, ADMIN_LOAD);
  const entries = useMemo(() => mapLoad(load, (rows) => rows.map(({ item }) => item)), [load]);
  return { access, entries, reload: () => setRound((count) => count + 1) };
}

function readEntries(section: Section, search: string, cursor: unknown) {
  return adminRequest({ op: 'list', section, cursor, search: search || undefined }, (answer) => ({
    // A paged load leaves out repeats by `id`.
    items: listOf(answer.items)
      .map(reviewItemOf)
      .map((item) => ({ id: entryKey(item), item })),
    next: answer.next || undefined,
  }));
}
