import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { byNoticeType } from '@/records/notices';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { Avatar } from '@/widgets/people/Avatar';

type Badge = readonly [icon: IconName, color: string];

const HEART: Badge = ['heart', '#EF4444'];
const OTHER: Badge = ['notifications', VESK_PRIMARY];
const BADGES = byNoticeType<Badge>({
  moderation: ['shield-checkmark', VESK_PRIMARY],
  new_video: ['play-circle', VESK_PRIMARY],
  message: ['chatbubbles', '#0891B2'],
  discovery: ['sparkles', VESK_PRIMARY],
  welcome: ['sparkles', VESK_PRIMARY],
  like: HEART,
  comment_like: HEART,
  reply_like: HEART,
  comment: ['chatbubble', VESK_PRIMARY],
  follow: ['person-add', '#2563EB'],
  mention: ['at', '#F59E0B'],
  reply: ['arrow-undo', VESK_PRIMARY],
});

interface Props {
  name: string;
  picture?: string;
  type: string;
  /** The sender's page. Missing for notices of the app itself. */
  href: Href | undefined;
}

/** The sender's picture, with a badge for the kind of notice. */
export function ActivityAvatar({ name, picture, type, href }: Props) {
  useUiLanguage();
  const [icon, color] = BADGES.get(type) ?? OTHER;
  const avatar = (
    <View style={styles.picture}>
      <Avatar name={name} picture={picture} size={46} />
      <View style={[styles.badge, { backgroundColor: color }]}>
        <Icon name={icon} size={13} color={ON_FILL} />
      </View>
    </View>
  );
  if (!href) return avatar;
  return (
    <Tap label={uiText('Ver perfil de {{value0}}', { value0: name })} href={href}>
      {avatar}
    </Tap>
  );
}

const styles = StyleSheet.create({
  // A mouse would drag the picture instead of the row.
  picture: { pointerEvents: 'none' },
  badge: {
    position: 'absolute',
    right: -6,
    bottom: -5,
    width: 25,
    height: 25,
    borderRadius: 13,
    borderWidth: 2,
    borderColor: ON_FILL,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
