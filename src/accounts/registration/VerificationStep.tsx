import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { IconMark } from '../parts/IconMark';
import { AuthNotice } from '../sign-in/AuthNotice';
import { useAuthAppearance } from '../sign-in/authAppearance';
import type { Registration } from './useRegistration';

export function VerificationStep({ registration }: { registration: Registration }) {
  const { form, mailed, busy, notice, verify } = registration;
  const { styles } = useAuthAppearance();
  const isBusy = busy !== null;
  return (
    <>
      <View style={[styles.verification, layout.message]}>
        <IconMark name={mailed ? 'mail-unread-outline' : 'mail-outline'} />
        <Text style={styles.verificationEmail}>{form.email.trim().toLowerCase()}</Text>
        <Text style={styles.verificationText}>
          {uiText(
            mailed
              ? 'Abre el enlace que enviamos a tu correo para activar tu cuenta.'
              : 'Te enviaremos un enlace para activar tu cuenta.',
          )}
        </Text>
      </View>
      <AuthNotice text={notice?.text ?? ''} />
      {mailed ? (
        <>
          <PrimaryButton title="Ya verifiqué mi correo" busy={isBusy} onPress={() => verify()} />
          <Tap
            label={uiText('Reenviar correo')}
            disabled={isBusy}
            onPress={() => verify(true)}
            style={styles.secondary}
          >
            <Text style={styles.resend}>{uiText('Reenviar correo')}</Text>
          </Tap>
        </>
      ) : (
        <PrimaryButton title="Enviar correo" busy={isBusy} onPress={() => verify(true)} />
      )}
    </>
  );
}

const layout = StyleSheet.create({ message: { marginBottom: 24 } });
