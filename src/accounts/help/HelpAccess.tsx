import { StyleSheet, View } from 'react-native';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { emailField, isEmailAddress } from '../parts/emailField';
import { HelpLink } from './HelpLink';
import type { AccountHelp } from './useAccountHelp';

const CODE_LENGTH = 6;

/** Proves the address by a mailed code. */
export function HelpAccess({ help }: { help: AccountHelp }) {
  const { email, changeEmail, code, setCode, busy, start, verify, turnBack } = help;
  const hasAddress = isEmailAddress(email.trim());
  const hasCode = code.length === CODE_LENGTH;
  const awaitsCode = help.step === 'code';
  const StartButton = awaitsCode ? SecondaryButton : PrimaryButton;
  return (
    <View style={styles.fields}>
      <TextField
        label="Correo de tu cuenta"
        hideLabel
        {...emailField}
        placeholder="Correo de tu cuenta"
        value={email}
        onChangeText={changeEmail}
        maxLength={254}
        textContentType="emailAddress"
        editable={!busy}
        returnKeyType="send"
        onSubmitEditing={hasAddress ? start : undefined}
      />
      <StartButton
        title={awaitsCode ? 'Solicitar otro código' : 'Recibir código por correo'}
        disabled={busy || !hasAddress}
        onPress={start}
      />
      {awaitsCode && (
        <>
          <TextField
            label="Código de 6 dígitos"
            hideLabel
            icon="keypad-outline"
            placeholder="Código de 6 dígitos"
            value={code}
            onChangeText={setCode}
            maxLength={CODE_LENGTH}
            keyboardType="number-pad"
            autoComplete="one-time-code"
            textContentType="oneTimeCode"
            autoFocus
            editable={!busy}
            onSubmitEditing={hasCode ? verify : undefined}
          />
          <PrimaryButton title="Verificar y abrir soporte" disabled={busy || !hasCode} onPress={verify} />
          <HelpLink title="Cambiar correo" disabled={busy} onPress={turnBack} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ fields: { gap: 14 } });
