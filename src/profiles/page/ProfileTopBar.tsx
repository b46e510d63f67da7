import { useRouter } from 'expo-router';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { asWritten } from '@/i18n/uiText';
import { IconButton } from '@/shell/controls/IconButton';
import { useGoBack } from '@/shell/controls/useGoBack';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { showStatsNotice, USER_SEARCH } from '../summary/ownerActions';

/** Below the safe area. */
export const TOP_BAR_HEIGHT = 58;
/** From this scroll offset on, the bar is fully there. */
export const TOP_BAR_SHOWN_AT = 170;

interface ProfileTopBarProps {
  name: string;
  isMyProfile: boolean;
  scrolled: Animated.Value;
}

/** Floats over the page. A visitor sees only the back button, until the name has scrolled away. */
export function ProfileTopBar({ name, isMyProfile, scrolled }: ProfileTopBarProps) {
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const router = useRouter();
  const goBack = useGoBack('/');
  const from = (offset: number, outputRange: number[]) =>
    scrolled.interpolate({ inputRange: [offset, TOP_BAR_SHOWN_AT], outputRange, extrapolate: 'clamp' });
  const fadeIn = { opacity: from(110, [0, 1]) };
  const riseIn = { opacity: from(130, [0, 1]), transform: [{ translateY: from(110, [6, 0]) }] };

  return (
    <View style={[styles.frame, { height: top + TOP_BAR_HEIGHT, paddingTop: top }]}>
      <Animated.View style={[styles.backdrop, { backgroundColor: theme.background }, !isMyProfile && fadeIn]} />
      <Animated.View style={[styles.divider, { backgroundColor: theme.border }, fadeIn]} />
      <View style={styles.bar}>
        {isMyProfile ? (
          <IconButton icon="person-add-outline" label="Usuarios" onPress={() => router.push(USER_SEARCH)} />
        ) : (
          <IconButton icon="chevron-back" label="Volver" onPress={goBack} color={ON_FILL} style={styles.back} />
        )}
        <Animated.View aria-hidden style={[styles.title, !isMyProfile && riseIn]}>
          <AppText phrase={name ? asWritten(name) : 'Perfil'} variant="heading" numberOfLines={1} centered />
        </Animated.View>
        {isMyProfile && (
          <View style={styles.end}>
            <IconButton icon="eye-outline" label="Estadísticas del perfil" onPress={showStatsNotice} />
            <IconButton icon="menu-outline" label="Abrir menú" onPress={() => router.push('/menu')} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 30, pointerEvents: 'box-none' },
  backdrop: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  divider: { position: 'absolute', left: 0, right: 0, bottom: 0, height: StyleSheet.hairlineWidth },
  bar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 1040,
    paddingHorizontal: 12,
    pointerEvents: 'box-none',
  },
  back: { marginLeft: 4, borderRadius: 20, backgroundColor: SCRIM },
  title: { position: 'absolute', left: 100, right: 100, pointerEvents: 'none' },
  end: { flexDirection: 'row', gap: 4 },
});
