import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { unreadBadge } from '@/services/activity/activityItem';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';

export function unreadText(count: number): string {
  return uiText('{{value0}} sin leer', { value0: count });
}

export function UnreadBadge({ count }: { count: number }) {
  useUiLanguage();
  return (
    <View accessible role="img" aria-label={unreadText(count)} style={styles.badge}>
      <AppText variant="caption" weight="bold" color="onFill">
        {unreadBadge(count)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    minWidth: 22,
    minHeight: 22,
    paddingHorizontal: 6,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VESK_PRIMARY,
  },
});
