import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { groupedCount, viewsText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useExternalVideo } from '@/playback/ExternalVideoProvider';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { SwitchRow } from '@/shell/controls/SwitchRow';
import { share } from '@/shell/dialogs/share';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import { videoTitleStyles } from '@/widgets/video-card/cardStyles';
import { ExternalCreatorProfile } from './ExternalCreatorProfile';
import { useWatchTint } from './useWatchTint';
import { WatchDescription } from './WatchDescription';

/** What the watch screen says about the item that plays. */
export function WatchInformation({ item }: { item: ExternalContentItem }) {
  useUiLanguage();
  const { theme } = useTheme();
  const tint = useWatchTint();
  const { loading, notice, autoNext, setAutoNext } = useExternalVideo();
  const [message, setMessage] = useState<string | null>(null);
  const { id, title = '', isLive, externalUrl, creator } = item;
  const isYouTube = item.source === 'youtube';

  const shareItem = () =>
    externalUrl && share({ message: title, url: externalUrl }).catch(() => setMessage('No se pudo compartir.'));

  return (
    <View style={styles.column}>
      {loading && <VeskLoader />}
      <View style={styles.top}>
        <View style={styles.titles}>
          <AppText role="heading" style={videoTitleStyles.detail}>
            {title}
          </AppText>
          <AppText variant="note" color="secondaryText">
            {isLive ? liveText(item.viewers) : viewsText(item.views, groupedCount)}
          </AppText>
        </View>
        {isYouTube && <ContentSafetyMenu target={{ kind: 'youtube', id }} channelId={creator?.id} />}
      </View>
      <View style={styles.creator}>
        <ExternalCreatorProfile item={item} onError={() => setMessage('No se pudo abrir el enlace.')} />
        <IconButton
          icon="share-outline"
          label="Compartir video"
          color={theme.accent}
          onPress={shareItem}
          style={[styles.share, tint]}
        />
      </View>
      {isYouTube && !isLive && (
        <SwitchRow
          icon="play-forward"
          title="Reproducción automática"
          label="Reproducir automáticamente el siguiente video"
          hint={item.category === 'music' ? 'Continúa con música de este estilo' : 'Continúa con videos relacionados'}
          value={autoNext}
          onChange={setAutoNext}
        />
      )}
      {notice !== null && <AppText role="alert" phrase={notice} variant="note" color="secondaryText" />}
      {message !== null && <AppText role="alert" phrase={message} variant="note" color="dangerText" />}
      <WatchDescription item={item} />
    </View>
  );
}

function liveText(viewers: unknown): string {
  return viewers === 1 ? uiText('1 espectador · EN VIVO') : groupedCount(viewers) + uiText(' espectadores · EN VIVO');
}

const styles = StyleSheet.create({
  column: { padding: 18, gap: 10 },
  top: { flexDirection: 'row', gap: 8 },
  titles: { flex: 1, gap: 6 },
  creator: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  share: { borderRadius: 20 },
});
