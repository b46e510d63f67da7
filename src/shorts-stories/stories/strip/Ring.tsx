import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { writeListFollow } from '@/profiles/people/writeListFollow';
import { useFollow } from '@/services/follows/useFollow';
import { nameToShow, usePersonIfKnown } from '@/services/people/people';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { Avatar } from '@/widgets/people/Avatar';
import { showFollowFailure } from '@/widgets/people/FollowButton';
import { useProfilePage } from '@/widgets/people/useOpenProfile';
import type { StoryRing } from './storyRings';

export const RING_WIDTH = 80;

const BORDERS = {
  new: { width: 2.5, dark: VESK_PRIMARY, light: VESK_PRIMARY },
  seen: { width: 1.5, dark: '#555560', light: '#C7C7D0' },
  none: { width: 1, dark: '#292930', light: '#E8E8ED' },
};

interface RingProps {
  ring: StoryRing;
  selected: boolean;
  onSelect?: (uid: string, name: string) => void;
}

export function Ring({ ring, selected, onSelect }: RingProps) {
  const { userId, kind, story, unseen } = ring;
  useUiLanguage();
  const profile = useProfilePage(userId);
  const { theme, resolvedMode } = useTheme();
  const person = usePersonIfKnown(userId);
  const name = nameToShow(person, story?.username);
  const border = BORDERS[stateOf(ring)];
  const note = noteOf(ring);
  const badge = [styles.badge, { borderColor: theme.background }];

  const nameText = (
    <AppText
      variant="caption"
      weight={selected || unseen ? 'heavy' : 'medium'}
      color={selected ? 'accent' : 'text'}
      // The own ring's name is a phrase, which is longer in some languages.
      numberOfLines={kind === 'mine' ? 2 : 1}
      centered
    >
      {kind === 'mine' ? uiText('Tu historia') : name}
    </AppText>
  );

  return (
    <View style={styles.item}>
      <Tap
        label={uiText(labelOf(ring), { value0: name })}
        href={kind === 'suggested' ? profile : storyPage(ring)}
        style={[styles.ring, { borderWidth: border.width, borderColor: border[resolvedMode] }]}
      >
        <Avatar name={name} picture={person?.picture || story?.avatar} size={58} />
        {kind === 'mine' && (
          <View style={[badge, styles.ownBadge]}>
            <Icon name="add" size={16} color={ON_FILL} />
          </View>
        )}
      </Tap>
      {kind === 'suggested' && <InlineFollow uid={userId} name={name} borderColor={theme.background} />}
      {kind === 'followed' && onSelect ? (
        <Tap
          label={uiText('Ver contenido de {{value0}}', { value0: name })}
          aria-pressed={selected}
          onPress={() => onSelect(userId, name)}
          style={styles.name}
        >
          {nameText}
          {selected && <View style={styles.selected} />}
        </Tap>
      ) : (
        <View style={styles.name}>{nameText}</View>
      )}
      {note && (
        <AppText
          phrase={note}
          variant="tiny"
          color={kind === 'suggested' ? 'secondaryText' : 'accent'}
          numberOfLines={1}
        />
      )}
    </View>
  );
}

function InlineFollow({ uid, name, borderColor }: { uid: string; name: string; borderColor: string }) {
  const { isBusy, setFollowing } = useFollow(uid, writeListFollow);
  return (
    <Tap
      label={uiText('Seguir a {{value0}}', { value0: name })}
      onPress={() => setFollowing(true).catch(showFollowFailure)}
      style={[styles.badge, styles.follow, { borderColor }]}
    >
      {isBusy ? <VeskLoader color={ON_FILL} /> : <Icon name="add" size={16} color={ON_FILL} />}
    </Tap>
  );
}

function stateOf({ kind, story, unseen }: StoryRing): keyof typeof BORDERS {
  if (kind === 'suggested' || !story) return 'none';
  return kind === 'mine' || unseen ? 'new' : 'seen';
}

function storyPage({ kind, story }: StoryRing): Href | undefined {
  if (story) return { pathname: '/stories/[id]', params: { id: story.id } };
  return kind === 'mine' ? '/stories/create' : undefined;
}

function noteOf({ kind, story, unseen }: StoryRing): string | undefined {
  if (kind === 'suggested') return 'Sugerido';
  if (kind === 'mine') return story ? undefined : 'Crear';
  return unseen ? 'Nueva' : undefined;
}

function labelOf({ kind, story }: StoryRing): string {
  if (kind === 'suggested') return 'Ver perfil de {{value0}}';
  if (kind === 'mine') return story ? 'Ver tu historia' : 'Crear historia';
  return story ? 'Ver historia de {{value0}}' : '{{value0}}, sin historia disponible';
}

const styles = StyleSheet.create({
  item: { width: RING_WIDTH, alignItems: 'center' },
  ring: { width: 68, height: 68, borderRadius: 34, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    width: 26,
    height: 26,
    borderRadius: 13,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VESK_PRIMARY,
  },
  ownBadge: { right: -4, bottom: -2 },
  follow: { right: 3, top: 43 },
  name: {
    alignSelf: 'stretch',
    minHeight: 24,
    paddingTop: 6,
    paddingHorizontal: 3,
    justifyContent: 'flex-end',
    paddingBottom: 2,
  },
  selected: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: 18,
    height: 2,
    backgroundColor: VESK_PRIMARY,
  },
});
