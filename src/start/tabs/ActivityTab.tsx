import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { unreadBadge } from '@/services/activity/activityItem';
import { useUnreadActivities } from '@/services/activity/useUnreadActivities';
import { AppText } from '@/shell/text/AppText';
import { TabButton } from './TabButton';

/** The bell with its unread count. `ring` is the colour of the count's border. */
export function ActivityTab({ ring, ...tab }: ComponentProps<typeof TabButton> & { ring: string }) {
  const text = unreadBadge(useUnreadActivities());
  const badge = text !== '' && (
    <View style={[styles.badge, { borderColor: ring }]}>
      <AppText weight="bold" color="onFill" style={styles.text}>
        {text}
      </AppText>
    </View>
  );
  return <TabButton {...tab} shows={text} badge={badge} />;
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 8,
    left: '50%',
    marginLeft: 5,
    height: 16,
    minWidth: 16,
    paddingHorizontal: 3,
    borderRadius: 8,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E94A6A',
    pointerEvents: 'none',
  },
  text: { fontSize: 8, lineHeight: 11 },
});
