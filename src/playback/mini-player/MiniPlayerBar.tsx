import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { useStore } from '@/state/Store';
import { getVideoThumbnail } from '../playbackItem';
import { useOwnPlayer, useVideo } from '../VideoProvider';
import { useCreatorName } from './useCreatorName';

const COLORS = {
  dark: { background: '#1C1C20', title: '#FFFFFF', quiet: '#A1A1AA', border: '#303036', track: '#484850' },
  light: { background: '#FFFFFF', title: '#111111', quiet: '#777777', border: '#E5E5E5', track: '#E5E5E5' },
};
const NO_THUMBNAIL = '#26262C';

export function MiniPlayerBar() {
  useUiLanguage();
  const router = useRouter();
  const colors = COLORS[useTheme().resolvedMode];
  const { expand, close, play, pause } = useOwnPlayer();
  const { video, isPlaying, isBuffering, hasFailed } = useVideo();
  const creatorName = useCreatorName(video);
  if (!video) return null;

  const title = video.title?.trim() || 'Korvex';
  const open = () => {
    expand();
    router.push({ pathname: '/video/videoDetailV2', params: { id: video.id } });
  };
  const button = (icon: IconName, label: string, onPress: (() => void) | undefined, isWaiting = false) => (
    <Tap label={uiText(label)} onPress={onPress} disabled={!onPress} style={styles.button}>
      {isWaiting ? (
        <VeskLoader size={20} />
      ) : (
        <Icon name={icon} size={22} color={onPress ? colors.title : colors.quiet} />
      )}
    </Tap>
  );

  return (
    <View style={[styles.bar, { backgroundColor: colors.background, borderColor: colors.border }]}>
      <Tap label={uiText('Abrir video')} onPress={open} style={styles.thumbnailArea}>
        <Picture source={getVideoThumbnail(video)} fallback={<NoThumbnail />} transition={0} style={styles.thumbnail} />
      </Tap>
      <Tap label={uiText('Expandir reproductor')} onPress={open} style={styles.texts}>
        <AppText numberOfLines={1} variant="note" weight="bold" style={{ color: colors.title }}>
          {title}
        </AppText>
        <AppText numberOfLines={1} variant="tiny" style={{ color: colors.quiet }}>
          {hasFailed ? uiText('No se pudo cargar el video') : creatorName || 'Korvex'}
        </AppText>
      </Tap>
      {isPlaying ? button('pause', 'Pausar video', pause, isBuffering) : button('play', 'Reproducir video', play)}
      {button('play-skip-forward', 'Siguiente video', undefined)}
      {button('close', 'Cerrar reproductor', close)}
      <PlayedPart color={colors.track} />
    </View>
  );
}

function NoThumbnail() {
  return (
    <View style={[styles.thumbnail, styles.noThumbnail]}>
      <Icon name="musical-notes" size={22} color={ON_FILL} />
    </View>
  );
}

function PlayedPart({ color }: { color: string }) {
  const { state, position } = useOwnPlayer();
  const duration = useStore(state, ({ durationMillis }) => durationMillis);
  const reached = useStore(position);
  const played = duration > 0 ? Math.min(1, reached / duration) : 0;
  return (
    <View style={[styles.track, { backgroundColor: color }]}>
      <View style={[styles.played, { width: `${played * 100}%` }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 13,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.22)',
  },
  thumbnailArea: { width: 92, alignItems: 'center', justifyContent: 'center' },
  thumbnail: { width: 76, height: 50, borderRadius: 7 },
  noThumbnail: { backgroundColor: NO_THUMBNAIL, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  button: { width: 34, height: 44, alignItems: 'center', justifyContent: 'center' },
  track: { position: 'absolute', left: 8, right: 8, bottom: 0, height: 3, borderRadius: 2, overflow: 'hidden' },
  played: { height: 3, backgroundColor: VESK_PRIMARY },
});
