import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Wording } from '@/i18n/uiText';
import { SecondaryButton } from '../controls/Button';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { AppText } from '../text/AppText';
import { useTheme } from '../theme/useTheme';

export interface EmptyStateProps {
  title: Wording;
  text?: Wording;
  icon?: IconName;
  action?: { title: string; onPress: () => unknown };
  /** Browsers' screen readers speak the title when it comes. With "alert" those of phones do so too. */
  role?: 'status' | 'alert';
  style?: StyleProp<ViewStyle>;
}

/** The message of an empty or failed page, with an optional button. */
export function EmptyState({
  title,
  text,
  icon = 'sparkles-outline',
  action,
  role = 'status',
  style,
}: EmptyStateProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.state, style]}>
      <View style={[styles.tile, { backgroundColor: theme.field, borderColor: theme.border }]}>
        <Icon name={icon} size={28} color={theme.accent} />
      </View>
      <AppText role={role} phrase={title} variant="heading" centered />
      {text ? <AppText phrase={text} variant="callout" color="secondaryText" centered style={styles.text} /> : null}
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
  text: { marginTop: 6 },
  action: { marginTop: 20, minWidth: 160 },
});
