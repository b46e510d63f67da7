/*
 * Draws the text part of a video card: a heading that opens the video and, under it, a link to the
 * author's page. The two are separate press targets, so `href` and `onPress` go to the heading
 * alone. A song takes other values than a video on the way: its artist comes before the author's
 * name, and "Apple Music" stands where a video has its view count.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { isRecordId } from '@/records/recordId';
import { nameToShow, usePersonIfKnown } from '@/services/people/people';
import { Tap, type TapProps } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '../people/Avatar';
import { PersonName } from '../people/PersonName';
import { VideoCardHeading } from './VideoCardHeading';

/** `href` and `onPress` open the video. */
interface HeroInfoProps extends Pick<TapProps, 'href' | 'onPress'> {
  mediaType: 'video' | 'music';
  title: string;
  authorId: string;
  /**
   * Read for songs alone. It may be empty, since both the name and the heading have a fallback.
   */
  artist: string;
  /** "1.5K vistas". */
  views: string;
  onMore?: () => unknown;
}

/** The title, author and view count below a card's thumbnail. */
export function HeroInfo({ mediaType, title, authorId, artist, views, href, onPress, onMore }: HeroInfoProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const author = usePersonIfKnown(authorId);
  const isMusic = mediaType === 'music';
  // A song by "Ana" shows "Ana". A song with an empty artist, and a video whatever its `artist`
  // says, show what `nameToShow` makes of the author.
  const name = (isMusic && artist) || nameToShow(author);
  // An untitled song without an artist fills the gap with "Apple Music", not with the author's
  // name that `name` then holds.
  const heading = title || uiText('Video de {{value0}}', { value0: isMusic ? artist || 'Apple Music' : name });
  // The author link gets its address even when `authorId` is no record id; `disabled` is what
  // keeps such an id from being opened.
  return (
    <View style={styles.info}>
      <VideoCardHeading title={heading} href={href} onPress={onPress} onMore={onMore} />
      <Tap
        role="link"
        label={name}
        namedByContent
        disabled={!isRecordId(authorId)}
        href={{ pathname: '/user/[uid]', params: { uid: authorId } }}
        style={styles.author}
      >
        <Avatar name={name} picture={author?.picture} size={34} />
        <View style={styles.lines}>
          <PersonName name={name} user={isMusic ? null : author} variant="caption" />
          <View style={styles.line}>
            <Icon name={isMusic ? 'musical-note' : 'eye-outline'} size={12} color={theme.secondaryText} />
            <AppText numberOfLines={1} variant="tiny" color="secondaryText" style={styles.views}>
              {isMusic ? 'Apple Music' : views}
            </AppText>
          </View>
        </View>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  info: { paddingHorizontal: 12, paddingTop: 10, paddingBottom: 14 },
  author: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 10,
    maxWidth: '100%',
    marginTop: 9,
  },
  lines: { flexShrink: 1, minWidth: 0, gap: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  views: { flexShrink: 1 },
});
