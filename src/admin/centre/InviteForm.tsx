import { useState } from 'react';
import { PrimaryButton } from '@/shell/controls/Button';
import type { Changes } from '../changes';
import { LineField } from '../parts/NoteField';
import { Panel } from '../parts/Panel';
import { Hint } from '../parts/texts';

export function InviteForm({ busy, mutate }: Changes) {
  const [email, setEmail] = useState('');
  return (
    <Panel>
      <Hint phrase="Añade revisores con acceso a contenido, cuentas, reportes y soporte." />
      <LineField label="Correo del nuevo administrador" inputMode="email" value={email} onChangeText={setEmail} />
      <PrimaryButton
        title="Añadir revisor"
        disabled={busy || !email.trim()}
        onPress={() => mutate({ op: 'invite', email }, true)}
      />
    </Panel>
  );
}
