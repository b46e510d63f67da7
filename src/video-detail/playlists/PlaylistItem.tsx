import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { firstDisplayImage } from '@/services/media/displayImage';
import { Tap, type TapProps } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import type { Playlist } from './playlists';

interface PlaylistItemProps extends Pick<TapProps, 'role' | 'aria-checked'> {
  playlist: Playlist;
  onPress: () => unknown;
  /** A mark or buttons at the right end. */
  end: ReactNode;
}

export function PlaylistItem({ playlist, onPress, end, ...spoken }: PlaylistItemProps) {
  const { theme } = useTheme();
  const { name, videoCount } = playlist;
  const cover = firstDisplayImage(playlist.thumbnail);
  return (
    <View style={styles.row}>
      <Tap {...spoken} label={name} onPress={onPress} style={styles.main}>
        {cover ? (
          <Image source={cover} recyclingKey={cover} contentFit="cover" style={styles.cover} />
        ) : (
          <View style={[styles.cover, { backgroundColor: theme.accentTint }]}>
            <Icon name="musical-notes-outline" size={22} color={theme.accent} />
          </View>
        )}
        <View style={styles.texts}>
          <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
            {name}
          </Text>
          <Text style={[styles.count, { color: theme.secondaryText }]}>{`${videoCount} videos`}</Text>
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
  name: { fontSize: 15, lineHeight: 20, fontWeight: '600' },
  count: { fontSize: 12, lineHeight: 16 },
});
