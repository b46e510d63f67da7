import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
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
        <AppText weight="bold" centered style={styles.verificationEmail}>
          {form.email.trim().toLowerCase()}
        </AppText>
        <AppText
          phrase={
            mailed
              ? 'Abre el enlace que enviamos a tu correo para activar tu cuenta.'
              : 'Te enviaremos un enlace para activar tu cuenta.'
          }
          variant="callout"
          centered
          style={styles.verificationText}
        />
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
            <AppText phrase="Reenviar correo" variant="note" weight="bold" style={styles.resend} />
          </Tap>
        </>
      ) : (
        <PrimaryButton title="Enviar correo" busy={isBusy} onPress={() => verify(true)} />
      )}
    </>
  );
}

const layout = StyleSheet.create({ message: { marginBottom: 24 } });
