import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { logFailure } from '@/platform/errorCode';
import type { MusicItem } from '@/services/external/musicCatalogue';
import { IconButton } from '@/shell/controls/IconButton';
import { share } from '@/shell/dialogs/share';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { videoTitleStyles } from '@/widgets/video-card/cardStyles';

export const MusicInformation = memo(function MusicInformation({ track }: { track: MusicItem }) {
  const { theme } = useTheme();
  const { title, artist, albumName, genre, permalink } = track;
  const shareSong = () =>
    share({ message: `${title} - ${artist}`, url: permalink ?? undefined }).catch((error: unknown) =>
      logFailure('SHARE SONG', error),
    );
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <AppText role="heading" numberOfLines={2} style={videoTitleStyles.detail}>
            {title}
          </AppText>
          <AppText color="secondaryText" numberOfLines={1}>
            {artist}
          </AppText>
        </View>
        <IconButton filled icon="share-social-outline" label="Compartir" onPress={shareSong} style={styles.share} />
      </View>
      {albumName !== '' && (
        <AppText variant="note" color="secondaryText">
          {albumName}
        </AppText>
      )}
      <View style={[styles.row, styles.source, { borderColor: theme.border }]}>
        <View style={[styles.badge, { backgroundColor: theme.accentTint }]}>
          <Icon name="musical-note" size={17} color={theme.accent} />
        </View>
        <View style={styles.texts}>
          <AppText variant="callout" weight="bold">
            Apple Music
          </AppText>
          {genre ? (
            <AppText variant="caption" color="secondaryText">
              {genre}
            </AppText>
          ) : null}
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  block: { gap: 2, paddingHorizontal: 16, paddingTop: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, minWidth: 0 },
  share: { width: 44, height: 44, borderRadius: 22 },
  source: {
    marginTop: 14,
    paddingVertical: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  badge: { width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center' },
});
