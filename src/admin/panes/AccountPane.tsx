import { useState } from 'react';
import { useUid } from '@/services/session';
import { DangerButton, PrimaryButton } from '@/shell/controls/Button';
import { isReason } from '../changes';
import { LastDecision } from '../parts/LastDecision';
import { NoteField } from '../parts/NoteField';
import { ContactAccount } from './ContactAccount';
import type { PaneProps } from './paneProps';

export function AccountPane({ item, busy, mutate }: PaneProps) {
  const [note, setNote] = useState('');
  const { id, email, suspended } = item;
  const isOwnAccount = useUid() === id;
  const disabled = busy || !isReason(note) || isOwnAccount;
  const StateButton = suspended ? PrimaryButton : DangerButton;
  return (
    <>
      <LastDecision item={item} />
      <NoteField label="Motivo de la decisión" value={note} onChangeText={setNote} />
      <StateButton
        title={suspended ? 'Restablecer cuenta' : 'Suspender cuenta'}
        disabled={disabled}
        onPress={() => mutate({ op: 'accountState', id, suspended: !suspended, note }, true)}
      />
      <DangerButton
        title="Expulsar cuenta de Korvex"
        disabled={disabled}
        onPress={() => mutate({ op: 'accountBan', id, note }, true)}
      />
      <ContactAccount id={id} email={email} suspended={suspended} />
    </>
  );
}
