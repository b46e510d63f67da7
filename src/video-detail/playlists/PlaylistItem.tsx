import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { videosText } from '@/i18n/numbers';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { displayImageUri } from '@/records/displayImage';
import { Tap, type TapProps } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { Playlist } from './playlists';

interface PlaylistItemProps extends Pick<TapProps, 'role' | 'aria-checked'> {
  playlist: Playlist;
  onPress: () => unknown;
  /** A mark or buttons at the right end. */
  end: ReactNode;
}

export function PlaylistItem({ playlist, onPress, end, ...spoken }: PlaylistItemProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const { name, videoCount } = playlist;
  const noCover = (
    <View style={[styles.cover, { backgroundColor: theme.accentTint }]}>
      <Icon name="musical-notes-outline" size={22} color={theme.accent} />
    </View>
  );
  return (
    <View style={styles.row}>
      <Tap {...spoken} label={name} onPress={onPress} style={styles.main}>
        <Picture source={displayImageUri(playlist.thumbnail)} fallback={noCover} style={styles.cover} />
        <View style={styles.texts}>
          <AppText numberOfLines={1} weight="semibold">
            {name}
          </AppText>
          <AppText variant="caption" color="secondaryText">
            {videosText(videoCount)}
          </AppText>
        </View>
      </Tap>
      {end}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 64, paddingHorizontal: 16 },
  main: { flex: 1, minWidth: 0, minHeight: 58, flexDirection: 'row', alignItems: 'center', gap: 12 },
  cover: { width: 48, height: 48, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 2 },
});
