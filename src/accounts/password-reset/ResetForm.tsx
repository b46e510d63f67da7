import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { PrimaryButton } from '@/shell/controls/Button';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { emailField } from '../parts/emailField';
import { LanguageSheetButton } from './LanguageSheetButton';
import type { PasswordReset } from './usePasswordReset';

interface Props {
  reset: PasswordReset;
  onLogin: () => void;
}

export function ResetForm({ reset, onLogin }: Props) {
  const { theme } = useTheme();
  const { email, setEmail, busy, request } = reset;
  const muted = { color: theme.secondaryText };
  const backToLogin = uiText('Volver a iniciar sesión');
  return (
    <>
      <View style={styles.topBar}>
        <IconButton icon="chevron-back" label="Volver" onPress={onLogin} disabled={busy} filled />
        <LanguageSheetButton disabled={busy} />
      </View>
      <View style={styles.content}>
        <View style={styles.brand}>
          <KorvexLogo size={60} />
          <Text role="heading" style={[styles.title, { color: theme.text }]}>
            {uiText('Recuperar contraseña')}
          </Text>
          <Text style={[styles.intro, muted]}>
            {uiText('Ingresa tu correo electrónico y te enviaremos un enlace para recuperar tu cuenta.')}
          </Text>
        </View>
        <TextField
          label="Correo electrónico"
          {...emailField}
          value={email}
          onChangeText={setEmail}
          placeholder="Ingresa tu correo"
          textContentType="emailAddress"
          editable={!busy}
          returnKeyType="send"
          onSubmitEditing={request}
        />
        <View style={styles.help}>
          <Icon name="shield-checkmark-outline" size={16} color={theme.secondaryText} />
          <Text style={[styles.helpText, muted]}>
            {uiText('Te enviaremos un enlace seguro para restablecer tu contraseña.')}
          </Text>
        </View>
        <PrimaryButton title="Enviar correo" iconEnd="arrow-forward" busy={busy} onPress={request} />
        <View style={styles.divider}>
          <View style={[styles.line, { backgroundColor: theme.border }]} />
          <Text style={[styles.dividerText, muted]}>{uiText('o')}</Text>
          <View style={[styles.line, { backgroundColor: theme.border }]} />
        </View>
        <Tap role="link" label={backToLogin} disabled={busy} onPress={onLogin} style={styles.login}>
          <Icon name="arrow-back" size={17} color={theme.accent} />
          <Text style={[styles.loginText, { color: theme.accent }]}>{backToLogin}</Text>
        </Tap>
      </View>
      <Text style={[styles.footer, muted]}>{uiText('Korvex · Comparte lo que te mueve')}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  topBar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: 28 },
  brand: { alignItems: 'center', marginBottom: 28 },
  title: { marginTop: 18, marginBottom: 8, fontSize: 26, lineHeight: 32, fontWeight: '700', textAlign: 'center' },
  intro: { maxWidth: 340, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  help: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 12, marginBottom: 22 },
  helpText: { flex: 1, fontSize: 12, lineHeight: 17 },
  divider: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 20 },
  line: { flex: 1, height: 1 },
  dividerText: { fontSize: 12 },
  login: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  loginText: { fontSize: 14, fontWeight: '700' },
  footer: { fontSize: 12, textAlign: 'center' },
});
