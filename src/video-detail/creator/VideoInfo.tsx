import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { ageText } from '@/i18n/ages';
import { shortCount } from '@/i18n/numbers';
import { useKeyedText } from '@/i18n/useKeyedText';
import { firstFilled } from '@/records/fields';
import type { StoredRecord } from '@/records/storedRecord';
import type { Person } from '@/services/people/userRecord';
import { Tap } from '@/shell/controls/Tap';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { PersonName } from '@/widgets/people/PersonName';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import { videoTitleStyles } from '@/widgets/video-card/cardStyles';
import { CreatorBell } from './CreatorBell';
import { FollowButton } from './FollowButton';
import type { VideoCreator } from './useVideoCreator';

const NARROW = 360;

interface VideoInfoProps {
  video: StoredRecord;
  /** Null until they are known. */
  author: Person | null;
  creator: VideoCreator;
}

/** What the video is, and who made it. */
export function VideoInfo({ video, author, creator }: VideoInfoProps) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const isNarrow = useWindowDimensions().width < NARROW;
  const picture = isNarrow ? 32 : 40;
  const { creatorId, isMyVideo } = creator;
  return (
    <View style={styles.info}>
      <Text role="heading" numberOfLines={2} style={[videoTitleStyles.detail, { color: theme.text }]}>
        {firstFilled(video, ['text', 'title'])}
      </Text>
      <Text style={[styles.meta, { color: theme.secondaryText }]}>
        {`${shortCount(video.views)} ${t('views')}  ·  ${ageText(video.createdAt)}`}
      </Text>
      <View style={styles.card}>
        {author ? <Author author={author} creator={creator} size={picture} /> : <UnknownAuthor size={picture} />}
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

function Author({ author, creator, size }: { author: Person; creator: VideoCreator; size: number }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { username, followers } = author;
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
      <Avatar name={name} picture={author.picture} size={size} />
      <View style={styles.names}>
        <PersonName name={name} user={author} />
        <View style={styles.details}>
          {username !== '' && (
            <Text numberOfLines={1} style={detail}>
              {`@${username}`}
            </Text>
          )}
          <Text numberOfLines={1} style={detail}>
            {`${shortCount(followers)} ${t('followers')}`}
          </Text>
        </View>
      </View>
    </Tap>
  );
}

/** Stands where the author will be. */
function UnknownAuthor({ size }: { size: number }) {
  const { theme } = useTheme();
  const tone = { backgroundColor: theme.field };
  return (
    <View style={styles.author}>
      <View style={[tone, { width: size, height: size, borderRadius: size / 2 }]} />
      <View style={[styles.unknownName, tone]} />
    </View>
  );
}

const styles = StyleSheet.create({
  info: { paddingHorizontal: 16, paddingTop: 14 },
  meta: { marginTop: 4, fontSize: 13, lineHeight: 18 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 14 },
  // As high as a name with two lines below it.
  author: { flex: 1, minWidth: 0, minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 10 },
  names: { flex: 1, minWidth: 0 },
  unknownName: { width: '50%', height: 12, borderRadius: 6 },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
  detail: { fontSize: 12, lineHeight: 16 },
});
