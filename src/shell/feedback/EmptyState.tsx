import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { SecondaryButton } from '../controls/Button';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { useTheme } from '../theme/useTheme';

export interface EmptyStateProps {
  title: Wording;
  text?: Wording;
  icon?: IconName;
  action?: { title: string; onPress: () => unknown };
  style?: StyleProp<ViewStyle>;
}

/** What a page says when it has nothing to show, and what the person can do about it. */
export function EmptyState({ title, text, icon = 'sparkles-outline', action, style }: EmptyStateProps) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={[styles.state, style]}>
      <View style={[styles.tile, { backgroundColor: theme.field, borderColor: theme.border }]}>
        <Icon name={icon} size={28} color={theme.accent} />
      </View>
      <Text style={[styles.title, { color: theme.text }]}>{uiText(title)}</Text>
      {text ? <Text style={[styles.text, { color: theme.secondaryText }]}>{uiText(text)}</Text> : null}
      {action && <SecondaryButton title={action.title} onPress={action.onPress} style={styles.action} />}
    </View>
  );
}

const styles = StyleSheet.create({
  state: { alignItems: 'center', alignSelf: 'center', maxWidth: 360, paddingHorizontal: 24, paddingVertical: 40 },
  tile: {
    width: 64,
    height: 64,
    marginBottom: 16,
    borderRadius: 20,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: 17, lineHeight: 23, fontWeight: '700', textAlign: 'center' },
  text: { marginTop: 6, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  action: { marginTop: 20, minWidth: 160 },
});
