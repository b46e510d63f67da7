import { StyleSheet, Text, View } from 'react-native';
import { AuthNotice } from '@/accounts/sign-in/AuthNotice';
import { useAuthAppearance } from '@/accounts/sign-in/authAppearance';
import { uiText } from '@/i18n/uiText';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { Registration } from './useRegistration';

export function VerificationStep({ registration }: { registration: Registration }) {
  const { form, busy, notice, verify } = registration;
  const { colors, styles } = useAuthAppearance();
  return (
    <>
      <View style={[styles.verification, layout.message]}>
        <Icon name="mail-unread-outline" size={56} color={colors.accent} />
        <Text style={styles.verificationEmail}>{form.email.trim().toLowerCase()}</Text>
        <Text style={styles.verificationText}>
          {uiText('Abre el enlace que enviamos a tu correo para activar tu cuenta.')}
        </Text>
      </View>
      <AuthNotice text={notice?.text ?? ''} />
      <PrimaryButton title="Ya verifiqué mi correo" busy={busy !== null} onPress={() => verify()} />
      <Tap
        label={uiText('Reenviar correo')}
        disabled={busy !== null}
        onPress={() => verify(true)}
        style={styles.secondary}
      >
        <Text style={styles.resend}>{uiText('Reenviar correo')}</Text>
      </Tap>
    </>
  );
}

const layout = StyleSheet.create({ message: { marginBottom: 24 } });
