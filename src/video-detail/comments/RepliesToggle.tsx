import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

/** The line below a thread that shows and hides its replies. */
export function RepliesToggle({ count, isOpen, onPress }: { count: number; isOpen: boolean; onPress: () => void }) {
  useUiLanguage();
  const { theme } = useTheme();
  const invitation = count === 1 ? uiText('Ver 1 respuesta') : uiText('Ver {{count}} respuestas', { count });
  const label = isOpen ? uiText('Ocultar respuestas') : invitation;
  return (
    <Tap testID="comment-replies" label={label} aria-expanded={isOpen} onPress={onPress} style={styles.line}>
      <View style={[styles.rule, { backgroundColor: theme.secondaryText }]} />
      <AppText variant="caption" weight="semibold" color="secondaryText">
        {label}
      </AppText>
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color={theme.secondaryText} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    minHeight: 32,
    marginLeft: 60,
    marginBottom: 6,
  },
  rule: { width: 22, height: 1, marginRight: 2, opacity: 0.5 },
});
