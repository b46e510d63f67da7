import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { IconMark } from '../parts/IconMark';
import type { PasswordReset } from './usePasswordReset';

interface Props {
  reset: PasswordReset;
  onLogin: () => void;
}

export function ResetSent({ reset, onLogin }: Props) {
  const { theme } = useTheme();
  const accent = theme.accent;
  const muted = { color: theme.secondaryText };
  const again = uiText('Solicitar otro correo');
  return (
    <View style={styles.content}>
      <KorvexLogo size={60} />
      <View style={styles.mark}>
        <IconMark name="mail-open-outline" />
      </View>
      <Text role="heading" style={[styles.title, { color: theme.text }]}>
        {uiText('Revisa tu correo')}
      </Text>
      <Text style={[styles.text, muted]}>
        {uiText('Si existe una cuenta asociada a este correo, recibirás un enlace para restablecer tu contraseña.')}
      </Text>
      <View style={[styles.card, { backgroundColor: theme.field, borderColor: theme.border }]}>
        <Icon name="mail-outline" size={19} color={accent} />
        <Text numberOfLines={2} style={[styles.address, { color: theme.text }]}>
          {reset.address}
        </Text>
      </View>
      <Text style={[styles.text, muted]}>
        {uiText('Abre el enlace del correo para crear una nueva contraseña y después vuelve a iniciar sesión.')}
      </Text>
      <PrimaryButton title="Volver a iniciar sesión" onPress={onLogin} style={styles.login} />
      <Tap role="link" label={again} onPress={reset.again} style={styles.again}>
        <Icon name="refresh" size={17} color={accent} />
        <Text style={[styles.againText, { color: accent }]}>{again}</Text>
      </Tap>
      <View style={[styles.card, { backgroundColor: theme.field, borderColor: theme.border }]}>
        <Icon name="information-circle-outline" size={19} color={theme.secondaryText} />
        <Text style={[styles.spam, muted]}>
          {uiText('Si no encuentras el correo, revisa también tu carpeta de spam.')}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16 },
  mark: { marginTop: 26 },
  title: { marginTop: 18, marginBottom: 8, fontSize: 26, lineHeight: 32, fontWeight: '700', textAlign: 'center' },
  text: { maxWidth: 360, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  card: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginVertical: 18,
    padding: 14,
    borderWidth: 1,
    borderRadius: 14,
  },
  address: { flex: 1, fontSize: 15, lineHeight: 20, fontWeight: '600' },
  login: { alignSelf: 'stretch', marginTop: 22 },
  again: { minHeight: 44, marginTop: 8, flexDirection: 'row', alignItems: 'center', gap: 8 },
  againText: { fontSize: 14, fontWeight: '700' },
  spam: { flex: 1, fontSize: 13, lineHeight: 18 },
});
