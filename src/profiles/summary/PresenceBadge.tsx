import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useAge } from '@/i18n/useAge';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { UserFields } from '@/records/user';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { formatLastSeenShort, isOnline } from './presence';

const ONLINE_GREEN = '#22C55E';

/** Over the lower right corner of an avatar: a green dot, or how long ago the person was seen. */
export function PresenceBadge({ user }: { user: UserFields }) {
  useUiLanguage();
  const { theme } = useTheme();
  const lastSeen = useAge(user, formatLastSeenShort);
  if (isOnline(user)) {
    return (
      <View
        accessible
        role="img"
        aria-label={uiText('En línea')}
        style={[styles.badge, styles.dot, { borderColor: theme.background }]}
      />
    );
  }
  if (!lastSeen) return null;
  return (
    <View style={[styles.badge, styles.pill, { backgroundColor: theme.field, borderColor: theme.border }]}>
      <AppText weight="bold" color="secondaryText" numberOfLines={1} style={styles.label}>
        {lastSeen}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { position: 'absolute', bottom: 5, borderRadius: 13, pointerEvents: 'none' },
  dot: { right: 2, width: 25, height: 25, borderWidth: 4, backgroundColor: ONLINE_GREEN },
  pill: { right: -4, minWidth: 28, height: 22, paddingHorizontal: 6, borderWidth: 1, justifyContent: 'center' },
  label: { fontSize: 9, lineHeight: 12, textAlign: 'center' },
});
