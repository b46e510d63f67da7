import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { PrimaryButton } from '@/shell/controls/Button';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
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
          <AppText phrase="Recuperar contraseña" role="heading" weight="bold" centered style={styles.title} />
          <AppText
            phrase="Ingresa tu correo electrónico y te enviaremos un enlace para recuperar tu cuenta."
            variant="callout"
            color="secondaryText"
            centered
            style={styles.intro}
          />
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
          <AppText
            phrase="Te enviaremos un enlace seguro para restablecer tu contraseña."
            variant="caption"
            color="secondaryText"
            style={styles.helpText}
          />
        </View>
        <PrimaryButton title="Enviar correo" iconEnd="arrow-forward" busy={busy} onPress={request} />
        <View style={styles.divider}>
          <View style={[styles.line, { backgroundColor: theme.border }]} />
          <AppText phrase="o" variant="caption" color="secondaryText" />
          <View style={[styles.line, { backgroundColor: theme.border }]} />
        </View>
        <Tap role="link" label={backToLogin} disabled={busy} onPress={onLogin} style={styles.login}>
          <Icon name="arrow-back" size={17} color={theme.accent} />
          <AppText variant="callout" weight="bold" color="accent">
            {backToLogin}
          </AppText>
        </Tap>
      </View>
      <AppText phrase="Korvex · Comparte lo que te mueve" variant="caption" color="secondaryText" centered />
    </>
  );
}

const styles = StyleSheet.create({
  topBar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: 28 },
  brand: { alignItems: 'center', marginBottom: 28 },
  title: { marginTop: 18, marginBottom: 8, fontSize: 26, lineHeight: 32 },
  intro: { maxWidth: 340 },
  help: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 12, marginBottom: 22 },
  helpText: { flex: 1 },
  divider: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 20 },
  line: { flex: 1, height: 1 },
  login: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
});
