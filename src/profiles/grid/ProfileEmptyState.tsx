import { type Href, useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { PrimaryButton } from '@/shell/controls/Button';
import { Icon } from '@/shell/icons/Icon';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { ProfileSection } from '../profileSections';

interface Texts {
  /** These two are for visitors. */
  title: string;
  text: string;
  /** What the owner reads instead, above a button. */
  invitation: string;
  button: { title: string; route: Href };
}

const upload = (route: Href) => ({ title: 'Cargar', route });
const EXPLORE = { title: 'Explorar', route: '/(tabs)' } as const;

const TEXTS: Record<ProfileSection, Texts> = {
  grid: {
    title: 'Aún no hay contenido',
    text: 'Este perfil aún no ha publicado videos.',
    invitation: 'Comparte tu primer video',
    button: upload('/create'),
  },
  shorts: {
    title: 'Aún no hay shorts',
    text: 'Este perfil todavía no ha publicado shorts.',
    invitation: 'Comparte tu primer short',
    button: upload({ pathname: '/camara', params: { mode: 'short' } }),
  },
  photos: {
    title: 'Aún no hay fotos',
    text: 'Este perfil aún no ha publicado fotos.',
    invitation: 'Cuenta tu historia con fotos',
    button: upload({ pathname: '/create/post', params: { mode: 'photos' } }),
  },
  saved: {
    title: 'Aún no hay guardados',
    text: 'Los videos que guardes aparecerán aquí.',
    invitation: 'Guarda lo que te inspira',
    button: EXPLORE,
  },
  private: {
    title: 'Aún no hay videos privados',
    text: 'Los videos que publiques en privado aparecerán aquí.',
    invitation: 'Guarda tus recuerdos en privado',
    button: upload({ pathname: '/create', params: { visibility: 'private' } }),
  },
  likes: {
    title: 'Aún no hay Me gusta',
    text: 'Los videos que marques con Me gusta aparecerán aquí.',
    invitation: 'Descubre videos que te gusten',
    button: EXPLORE,
  },
};

export function ProfileEmptyState({ kind, isMyProfile }: { kind: ProfileSection; isMyProfile: boolean }) {
  const router = useRouter();
  const { title, text, invitation, button } = TEXTS[kind];
  return (
    <View style={styles.state}>
      <View aria-hidden style={styles.glyph}>
        <Glyph kind={kind} />
      </View>
      <AppText
        role="heading"
        phrase={isMyProfile ? invitation : title}
        variant="heading"
        centered
        style={styles.title}
      />
      {isMyProfile ? (
        <PrimaryButton title={button.title} onPress={() => router.push(button.route)} style={styles.button} />
      ) : (
        <AppText phrase={text} variant="callout" color="secondaryText" centered />
      )}
    </View>
  );
}

const ICONS = {
  photos: 'images-outline',
  saved: 'bookmark-outline',
  private: 'lock-closed-outline',
  likes: 'heart-outline',
} as const;

const CLAPPERBOARD = 'M7 21h35v16a5 5 0 0 1-5 5H12a5 5 0 0 1-5-5zM7 21l-2-8 33-8 2 8zM14 11l6 7M26 8l6 7';

function Glyph({ kind }: { kind: ProfileSection }) {
  const { accent } = useTheme().theme;
  if (kind === 'shorts') return <ShortsIcon size={39} color={accent} />;
  if (kind !== 'grid') return <Icon name={ICONS[kind]} size={41} color={accent} />;
  return (
    <Svg width={39} height={39} viewBox="0 0 48 48">
      <Path d={CLAPPERBOARD} fill="none" stroke={accent} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  );
}

const styles = StyleSheet.create({
  state: { alignItems: 'center', justifyContent: 'center', alignSelf: 'center', gap: 8, minHeight: 240, maxWidth: 285 },
  glyph: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  title: { maxWidth: 220 },
  button: { minHeight: 44, marginTop: 8, paddingHorizontal: 28, borderRadius: 22 },
});
