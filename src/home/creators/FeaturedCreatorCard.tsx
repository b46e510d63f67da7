/*
 * Draws one card of the creators rail: a cover, an avatar that overlaps it, the name, the
 * category, the follower count and a follow button. The upper part is one link to the profile, and
 * the button lies outside it, so a press on the button is not a press on the link. The count joins
 * the creator's record, which was read once, with the live follow state that useFollow gives for
 * the same person.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { shortCount } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { logFailure } from '@/platform/errorCode';
import { useFollow } from '@/services/follows/useFollow';
import { useUid } from '@/services/session';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { FollowButton } from '@/widgets/people/FollowButton';
import { PersonName } from '@/widgets/people/PersonName';
import { useProfilePage } from '@/widgets/people/useOpenProfile';
import type { FeaturedCreator } from './useFeaturedCreators';

/**
 * The rail computes its snapping distance from this width, so the card must really be this wide.
 */
export const CREATOR_CARD_WIDTH = 168;

/**
 * Keyed by the theme's resolved mode, so a further mode would need its own pair of colours here.
 */
const GRADIENTS = { light: ['#C9AEFF', '#8B5CF6'], dark: ['#4A2494', '#241447'] } as const;

export function FeaturedCreatorCard({ creator }: { creator: FeaturedCreator }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { uid, person, banner, category } = creator;
  // An empty name falls back too, since this name is also read out in the labels of the link and
  // the button.
  const name = person.name || uiText('Usuario');
  const followers = useFollowerCount(creator);
  return (
    <View style={[styles.card, { borderColor: theme.border, backgroundColor: theme.card }]}>
      <Tap
        label={`${uiText('Ver perfil')}: ${name}`}
        namedByContent
        href={useProfilePage(uid)}
        pressedStyle={styles.pressed}
        style={styles.profile}
      >
        <Picture source={banner} fallback={<PlainCover />} style={styles.cover} />
        <View style={[styles.ring, { borderColor: theme.background, backgroundColor: theme.background }]}>
          <Avatar name={name} picture={person.picture} size={58} />
        </View>
        <View style={styles.facts}>
          <View style={styles.name}>
            <PersonName name={name} user={person} variant="callout" />
          </View>
          <AppText variant="caption" color="secondaryText" numberOfLines={1}>
            {person.username ? `@${person.username.replace(/^@/, '')}` : uiText('Creador')}
          </AppText>
          <View style={[styles.category, { backgroundColor: theme.accentTint }]}>
            <AppText phrase={category || 'Creador'} variant="tiny" weight="semibold" color="accent" numberOfLines={1} />
          </View>
          <View style={styles.followers}>
            <Icon name="people-outline" size={13} color={theme.secondaryText} />
            <AppText variant="tiny" color="secondaryText">
              {`${shortCount(followers)} ${uiText(followers === 1 ? 'seguidor' : 'seguidores')}`}
            </AppText>
          </View>
        </View>
      </Tap>
      <FollowButton
        uid={uid}
        withIcon
        labelFor={(isFollowing) => `${t(isFollowing ? 'following_button' : 'follow_button')}: ${name}`}
        onFailure={(error) => logFailure('FEATURED CREATOR FOLLOW', error)}
        style={styles.follow}
      />
    </View>
  );
}

/** The creator's record is read once, so the user's own follow is counted from the live state. */
function useFollowerCount({ uid, followerIds }: FeaturedCreator): number {
  // Takes the user out of the recorded followers and adds them back if they follow now. With a
  // record of three ids that includes the user, the result is 2 + 1 = 3 while they follow and 2
  // after they stop. If the record has three others and the user has just followed, it is 3 + 1 =
  // 4. Until the follow state is known, the recorded length is shown as it is.
  const me = useUid();
  const { isFollowing, isKnown } = useFollow(uid);
  if (!isKnown) return followerIds.length;
  return followerIds.filter((id) => id !== me).length + (isFollowing ? 1 : 0);
}

/**
 * Goes in place of a banner and uses the same cover style, so the avatar overlaps both in the same
 * way.
 */
function PlainCover() {
  const colors = GRADIENTS[useTheme().resolvedMode];
  return (
    <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.cover}>
      <View style={styles.coverRing} />
      <View style={styles.coverDot} />
    </LinearGradient>
  );
}

/**
 * White with an alpha of 0x29 out of 0xFF, about 16 percent, so the gradient shows through.
 */
const FAINT = '#FFFFFF29';

/**
 * The ring's numbers depend on the avatar's size of 58: two borders of 3 make it 64 wide, hence
 * the radius of 32, and the margin of -29 lifts it by half the avatar onto the cover. Change them
 * together. The card clips its content, which keeps the cover inside the rounded corners.
 */
const styles = StyleSheet.create({
  card: { width: CREATOR_CARD_WIDTH, overflow: 'hidden', borderWidth: 1, borderRadius: 18 },
  pressed: { opacity: 0.85 },
  profile: { flexGrow: 1 },
  cover: { width: '100%', height: 60, overflow: 'hidden' },
  coverRing: {
    position: 'absolute',
    top: -26,
    right: -14,
    width: 76,
    height: 76,
    borderWidth: 12,
    borderRadius: 38,
    borderColor: FAINT,
  },
  coverDot: { position: 'absolute', top: 16, left: 18, width: 14, height: 14, borderRadius: 7, backgroundColor: FAINT },
  ring: { alignSelf: 'center', marginTop: -29, borderWidth: 3, borderRadius: 32 },
  facts: { alignItems: 'center', paddingTop: 6, paddingHorizontal: 10 },
  name: { maxWidth: '100%' },
  category: { maxWidth: '100%', marginTop: 8, paddingHorizontal: 9, paddingVertical: 3, borderRadius: 11 },
  followers: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 8 },
  follow: { margin: 10, marginTop: 12 },
});
