import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { SUPPORT_EMAIL } from '@/records/supportMailbox';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { useWorking } from '@/shell/controls/useWorking';
import { askToConfirm } from '@/shell/dialogs/showAlert';
import { PendingRequest } from '../PendingRequest';
import { NoteField } from '../parts/NoteField';
import { Panel } from '../parts/Panel';
import { Heading, Hint, Outcome } from '../parts/texts';
import type { ReviewItem } from '../reviewItem';
import { type AccountMessage, sendAccountMessage } from './accountMessage';

/** Writes to the owner of an account, in their support chat or by mail. */
export function ContactAccount({ id, email, suspended }: Pick<ReviewItem, 'id' | 'email' | 'suspended'>) {
  const [subject, setSubject] = useState('');
  const [text, setText] = useState('');
  const [outcome, setOutcome] = useState('');
  const [pending] = useState(() => new PendingRequest());

  const { working: sending, run: send } = useWorking(async (op: AccountMessage['op']) => {
    setOutcome('');
    const question =
      op === 'notice'
        ? uiText('¿Enviar este aviso al usuario?')
        : uiText('¿Enviar este correo a {{email}}?', { email });
    const message = asWritten(`${question}\n\n${subject.trim()}`);
    if (!(await askToConfirm({ title: 'Confirmar', message, confirm: 'Enviar' }))) return;
    setOutcome(await sendAccountMessage({ op, id, subject, text }, pending));
  });
  const disabled = sending || !subject.trim() || !text.trim();

  return (
    <Panel style={styles.panel}>
      <Heading phrase="Contactar al usuario" aria-level={3} />
      <Hint
        phrase="El aviso aparecerá en Soporte. El correo se enviará desde {{email}}."
        values={{ email: SUPPORT_EMAIL }}
      />
      <NoteField
        label="Asunto"
        multiline={false}
        maxLength={120}
        editable={!sending}
        value={subject}
        onChangeText={setSubject}
      />
      <NoteField
        label="Mensaje para el usuario"
        maxLength={3000}
        editable={!sending}
        value={text}
        onChangeText={setText}
      />
      <PrimaryButton title="Enviar aviso en la app" disabled={disabled || suspended} onPress={() => send('notice')} />
      <SecondaryButton title="Enviar correo" disabled={disabled || !email} onPress={() => send('email')} />
      {suspended && (
        <Hint phrase="Una cuenta suspendida puede recibir correo y contactar mediante Ayuda con mi cuenta." />
      )}
      {sending && <VeskLoader size="small" />}
      <Outcome phrase={outcome} />
    </Panel>
  );
}

const styles = StyleSheet.create({ panel: { marginTop: 12 } });
