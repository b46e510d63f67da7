import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { AuthorAvatar } from '@/community/AuthorAvatar';
import { videoTitleStyles } from '@/home/cardStyles';
import { formatViews as formatCount } from '@/home/homeItem';
import { useKeyedText } from '@/i18n/useKeyedText';
import { firstFilled } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import { firstDisplayImage } from '@/services/media/displayImage';
import { postAge } from '@/services/postAge';
import { ContentSafetyMenu } from '@/services/safety-menu/ContentSafetyMenu';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { primaryText } from '@/shell/theme/primaryText';
import { useTheme } from '@/shell/theme/useTheme';
import type { VideoAuthor } from '../video/requestVideo';
import { CreatorBell } from './CreatorBell';
import { FollowButton } from './FollowButton';
import type { VideoCreator } from './useVideoCreator';

const NARROW = 360;

interface VideoInfoProps {
  video: StoredRecord;
  author: VideoAuthor;
  creator: VideoCreator;
}

/** What the video is, and who made it. */
export function VideoInfo({ video, author, creator }: VideoInfoProps) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const isNarrow = useWindowDimensions().width < NARROW;
  const { creatorId, isMyVideo } = creator;
  return (
    <View style={styles.info}>
      <Text role="heading" numberOfLines={2} style={[videoTitleStyles.detail, { color: theme.text }]}>
        {firstFilled(video, ['text', 'title'])}
      </Text>
      <Text style={[styles.meta, { color: theme.secondaryText }]}>
        {`${formatCount(video.views)} ${t('views')}  ·  ${postAge(video.createdAt)}`}
      </Text>
      <View style={styles.card}>
        <Author author={author} creator={creator} size={isNarrow ? 32 : 40} />
        {creatorId !== '' && !isMyVideo && (
          <>
            <FollowButton creator={creator} compact={isNarrow} />
            <CreatorBell key={creatorId} creator={creator} compact={isNarrow} />
          </>
        )}
        <ContentSafetyMenu
          target={{ kind: 'video', id: video.id }}
          ownerId={creatorId}
          triggerVariant="ban"
          compactTrigger={isNarrow}
        />
      </View>
    </View>
  );
}

function Author({ author, creator, size }: { author: VideoAuthor; creator: VideoCreator; size: number }) {
  const t = useKeyedText();
  const { theme, isDark } = useTheme();
  const { handle, verified, followers } = author;
  const name = author.name || t('user');
  const detail = [styles.detail, { color: theme.secondaryText }];
  return (
    <Tap
      role="link"
      label={name}
      disabled={!creator.creatorId}
      onPress={creator.openCreatorProfile}
      style={styles.author}
    >
      <AuthorAvatar name={name} picture={firstDisplayImage(author.avatar)} size={size} />
      <View style={styles.names}>
        <View style={styles.nameLine}>
          <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
            {name}
          </Text>
          {verified && <Icon name="checkmark-circle" size={15} color={primaryText(isDark)} />}
        </View>
        <View style={styles.details}>
          {handle !== '' && (
            <Text numberOfLines={1} style={detail}>
              {`@${handle}`}
            </Text>
          )}
          <Text numberOfLines={1} style={detail}>
            {`${formatCount(followers)} ${t('followers')}`}
          </Text>
        </View>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  info: { paddingHorizontal: 16, paddingTop: 14 },
  meta: { marginTop: 4, fontSize: 13, lineHeight: 18 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 14 },
  author: { flex: 1, minWidth: 0, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  names: { flex: 1, minWidth: 0 },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 20, fontWeight: '700' },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
  detail: { fontSize: 12, lineHeight: 16 },
});
