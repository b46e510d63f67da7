import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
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
  const again = uiText('Solicitar otro correo');
  return (
    <View style={styles.content}>
      <KorvexLogo size={60} />
      <View style={styles.mark}>
        <IconMark name="mail-open-outline" />
      </View>
      <AppText phrase="Revisa tu correo" role="heading" weight="bold" centered style={styles.title} />
      <AppText
        phrase="Si existe una cuenta asociada a este correo, recibirás un enlace para restablecer tu contraseña."
        variant="callout"
        color="secondaryText"
        centered
        style={styles.text}
      />
      <View style={[styles.card, { backgroundColor: theme.field, borderColor: theme.border }]}>
        <Icon name="mail-outline" size={19} color={accent} />
        <AppText numberOfLines={2} weight="semibold" style={styles.address}>
          {reset.address}
        </AppText>
      </View>
      <AppText
        phrase="Abre el enlace del correo para crear una nueva contraseña y después vuelve a iniciar sesión."
        variant="callout"
        color="secondaryText"
        centered
        style={styles.text}
      />
      <PrimaryButton title="Volver a iniciar sesión" onPress={onLogin} style={styles.login} />
      <Tap role="link" label={again} onPress={reset.again} style={styles.again}>
        <Icon name="refresh" size={17} color={accent} />
        <AppText variant="callout" weight="bold" color="accent">
          {again}
        </AppText>
      </Tap>
      <View style={[styles.card, { backgroundColor: theme.field, borderColor: theme.border }]}>
        <Icon name="information-circle-outline" size={19} color={theme.secondaryText} />
        <AppText
          phrase="Si no encuentras el correo, revisa también tu carpeta de spam."
          variant="note"
          color="secondaryText"
          style={styles.spam}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 16 },
  mark: { marginTop: 26 },
  title: { marginTop: 18, marginBottom: 8, fontSize: 26, lineHeight: 32 },
  text: { maxWidth: 360 },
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
  address: { flex: 1 },
  login: { alignSelf: 'stretch', marginTop: 22 },
  again: { minHeight: 44, marginTop: 8, flexDirection: 'row', alignItems: 'center', gap: 8 },
  spam: { flex: 1 },
});
