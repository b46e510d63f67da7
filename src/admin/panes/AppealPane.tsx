import { useState } from 'react';
import { PrimaryButton } from '@/shell/controls/Button';
import { isReason } from '../changes';
import { NoteField } from '../parts/NoteField';
import type { PaneProps } from './paneProps';

export function AppealPane({ item, busy, mutate }: PaneProps) {
  const [note, setNote] = useState('');
  const disabled = busy || !isReason(note);
  const setStatus = (status: string) => mutate({ op: 'appealState', id: item.id, status, note });
  return (
    <>
      <NoteField label="Nota de revisión" value={note} onChangeText={setNote} />
      <PrimaryButton title="Marcar en revisión" disabled={disabled} onPress={() => setStatus('reviewing')} />
      <PrimaryButton title="Resolver apelación" disabled={disabled} onPress={() => setStatus('resolved')} />
    </>
  );
}
