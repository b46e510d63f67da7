/*
 * Draws the songs to come as a heading with one pressable row per track. It keeps no state of its
 * own: the tracks, the loading flag and the press handler come from the caller, and rows appear in
 * the order given. The loader shows during any load, but the waiting text also needs an empty
 * list, so rows that are already there stay in place during a reload.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { MusicItem } from '@/services/external/musicCatalogue';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { videoPage } from '@/widgets/video-card/homeItem';

/**
 * Limits the rows drawn, not the queue itself: of 20 tracks the first 12 are listed, and a shorter
 * list is shown whole.
 */
const MOST_ROWS = 12;

interface NextMusicProps {
  /**
   * In playing order, as index 0 gets the badge and the others a play icon. Ids must be unique,
   * since they are the React keys of the rows.
   */
  tracks: readonly MusicItem[];
  loading: boolean;
  onPressTrack: (track: MusicItem) => void;
}

/** The songs that follow, as phones show them below the player. */
export function NextMusic({ tracks, loading, onPressTrack }: NextMusicProps) {
  // The result is dropped. The hook ties the component to the UI language, while uiText below is a
  // plain call inside a loop.
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <AppText role="heading" phrase="Siguiente" variant="heading" />
        {loading && <VeskLoader />}
      </View>
      {loading && tracks.length === 0 && (
        <AppText phrase="Preparando canciones..." variant="note" color="secondaryText" />
      )}
      {tracks.slice(0, MOST_ROWS).map((track, index) => (
        <Tap
          key={track.id}
          label={`${uiText('Reproducir ')}${track.title}, ${track.artist}`}
          namedByContent
          href={videoPage(track)}
          onPress={() => onPressTrack(track)}
          style={styles.row}
        >
          <View style={[styles.tile, { backgroundColor: theme.field }]}>
            <Icon name="musical-note" size={22} color={theme.accent} />
          </View>
          <View style={styles.texts}>
            <AppText weight="semibold" numberOfLines={1}>
              {track.title}
            </AppText>
            <AppText variant="note" color="secondaryText" numberOfLines={1}>
              {track.artist}
            </AppText>
          </View>
          {index === 0 ? (
            <AppText
              phrase="SIGUIENTE"
              variant="tiny"
              weight="bold"
              color="accent"
              style={[styles.badge, { backgroundColor: theme.accentTint }]}
            />
          ) : (
            <Icon name="play-outline" size={20} color={theme.secondaryText} />
          )}
        </Tap>
      ))}
    </View>
  );
}

/**
 * The heading line and the tracks share `row`. In `texts`, minWidth 0 lets a long title shrink and
 * be cut to one line instead of pushing the badge or icon out.
 */
const styles = StyleSheet.create({
  block: { gap: 12, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tile: { width: 52, height: 52, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0 },
  badge: { paddingHorizontal: 8, paddingVertical: 4, borderRadius: 8, overflow: 'hidden' },
});
