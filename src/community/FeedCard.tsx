/*
 * Draws one feed entry as a card: an author row with the safety menu, then the text, then a
 * picture or a video tile. The entry's videoIn field decides both the kind of target the menu gets
 * and which media is drawn. Only the video tile navigates; a plain picture has no press handler
 * here.
 */
import { Image } from 'expo-image';
import { useRouter } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { postAge } from '@/i18n/ages';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { Person } from '@/services/people/userRecord';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { PersonName } from '@/widgets/people/PersonName';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import type { FeedEntry } from './feedEntry';

/**
 * Because of memo, a parent's render is skipped while `entry` is the same object. A changed entry
 * must therefore arrive as a new object; one mutated in place would not be redrawn.
 */
export const FeedCard = memo(function FeedCard({ entry }: { entry: FeedEntry }) {
  useUiLanguage();
  const { theme } = useTheme();
  const { id, ownerId, author, text, picture, createdAt, videoIn } = entry;
  // A video entry also carries its collection: id 'a' with videoIn 'clips' gives { kind: 'video',
  // id: 'a', collection: 'clips' }. `as const` keeps `kind` a literal type, so the two shapes stay
  // distinguishable.
  const target = videoIn ? ({ kind: 'video', id, collection: videoIn } as const) : ({ kind: 'post', id } as const);
  return (
    <View role="article" style={[styles.card, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <View style={styles.head}>
        <AuthorLine author={author} age={postAge(createdAt)} />
        <ContentSafetyMenu target={target} ownerId={ownerId} color={theme.secondaryText} />
      </View>
      {text !== '' && <Text style={[styles.text, { color: theme.text }]}>{text}</Text>}
      {videoIn ? (
        <VideoPicture id={id} title={text} picture={picture} />
      ) : (
        picture && (
          <Image
            source={picture}
            recyclingKey={picture}
            contentFit="cover"
            transition={150}
            style={[styles.photo, { backgroundColor: theme.field }]}
          />
        )
      )}
    </View>
  );
});

/**
 * Returns a fragment, so the avatar and the names become direct children of the card's head row
 * and share its gap. The names take the free width, which keeps the menu at the right edge.
 */
function AuthorLine({ author, age }: { author: Person | null; age: string }) {
  const { theme } = useTheme();
  // `||` also replaces an empty name, not just a missing author. The avatar and the name line get
  // the same fallback.
  const name = author?.name || 'Usuario';
  return (
    <>
      <Avatar name={name} picture={author?.picture} size={42} />
      <View style={styles.names}>
        <PersonName name={name} user={author} />
        <Text numberOfLines={1} style={[styles.age, { color: theme.secondaryText }]}>
          {author?.username ? `@${author.username} · ${age}` : age}
        </Text>
      </View>
    </>
  );
}

function VideoPicture({ id, title, picture }: { id: string; title: string; picture?: string }) {
  const { theme } = useTheme();
  const router = useRouter();
  // The picture is positioned absolutely and drawn first, so the play badge stays centred on top
  // of it. Without a picture the field colour remains, still with the badge. An entry without text
  // is announced by the generic label.
  return (
    <Tap
      role="link"
      label={title || uiText('Abrir video')}
      onPress={() => router.push({ pathname: '/video/videoDetailV2', params: { id } })}
      style={[styles.video, { backgroundColor: theme.field }]}
    >
      {picture && (
        <Image source={picture} recyclingKey={picture} contentFit="cover" transition={150} style={styles.fill} />
      )}
      <View style={styles.play}>
        <Icon name="play" size={24} color="#FFFFFF" />
      </View>
    </Tap>
  );
}

/**
 * The card has no side or bottom padding, so media runs to its edges and `overflow` clips it to
 * the round corners.
 */
const styles = StyleSheet.create({
  card: { paddingTop: 12, borderWidth: StyleSheet.hairlineWidth, borderRadius: 20, overflow: 'hidden' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 11, paddingLeft: 14, paddingRight: 6 },
  names: { flex: 1, minWidth: 0 },
  age: { fontSize: 12, lineHeight: 17 },
  text: { paddingHorizontal: 14, paddingTop: 10, paddingBottom: 14, fontSize: 15, lineHeight: 22 },
  photo: { width: '100%', aspectRatio: 1 },
  video: { width: '100%', aspectRatio: 16 / 9, alignItems: 'center', justifyContent: 'center' },
  fill: { position: 'absolute', inset: 0 },
  play: {
    width: 54,
    height: 54,
    paddingLeft: 3,
    borderRadius: 27,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
