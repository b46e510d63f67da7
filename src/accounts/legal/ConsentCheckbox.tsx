/*
 * Shows the consent box, links to the two documents it speaks of, and a note on abusive content.
 * It holds no state: the value, the change handler and the disabled flag go straight through to
 * the checkbox, so the parent decides what a tick means. The links push their pages on top of this
 * one, so that going back returns to the box.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Checkbox } from '@/shell/controls/Checkbox';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  checked: boolean;
  onChange: (checked: boolean) => void;
  /**
   * Blocks the box alone; the document links can still be opened.
   */
  disabled?: boolean;
}

export function ConsentCheckbox(checkbox: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View>
      <Checkbox label="Acepto los Términos de uso y la Política de privacidad" {...checkbox} />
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

/**
 * Shared by the links and the note, so that both start at the same left edge.
 */
const INDENT = 32;

const styles = StyleSheet.create({
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20, marginLeft: INDENT },
  link: { minHeight: 44, justifyContent: 'center' },
  note: { marginLeft: INDENT },
});
