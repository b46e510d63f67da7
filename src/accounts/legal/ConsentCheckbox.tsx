import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  checked: boolean;
  onChange: (checked: boolean) => void;
  disabled?: boolean;
}

export function ConsentCheckbox({ checked, onChange, disabled = false }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const text = uiText('Acepto los Términos de uso y la Política de privacidad');
  const box = checked
    ? { backgroundColor: theme.primary, borderColor: theme.primary }
    : { backgroundColor: theme.background, borderColor: theme.secondaryText };
  return (
    <View>
      <Tap
        role="checkbox"
        label={text}
        aria-checked={checked}
        disabled={disabled}
        onPress={() => onChange(!checked)}
        style={styles.row}
      >
        <View style={[styles.box, box]}>{checked && <Icon name="checkmark" size={16} color={ON_FILL} />}</View>
        <AppText variant="callout" style={styles.text}>
          {text}
        </AppText>
      </Tap>
      <View style={styles.links}>
        <DocumentLink title="Términos de uso" href="/menu/term" color={theme.accent} />
        <DocumentLink title="Política de privacidad" href="/menu/privacy" color={theme.accent} />
      </View>
      <AppText
        phrase="Tolerancia cero al contenido ofensivo y a los usuarios abusivos. Puedes reportar contenido y bloquear cuentas."
        variant="caption"
        color="secondaryText"
        style={styles.note}
      />
    </View>
  );
}

function DocumentLink({ title, href, color }: { title: string; href: '/menu/term' | '/menu/privacy'; color: string }) {
  const router = useRouter();
  return (
    <Tap role="link" label={uiText(title)} onPress={() => router.push(href)} style={styles.link}>
      <AppText phrase={title} variant="note" weight="semibold" style={{ color }} />
    </Tap>
  );
}

const INDENT = 32;

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  box: { width: 22, height: 22, borderWidth: 1.5, borderRadius: 5, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1 },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20, marginLeft: INDENT },
  link: { minHeight: 44, justifyContent: 'center' },
  note: { marginLeft: INDENT },
});
