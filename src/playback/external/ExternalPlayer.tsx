import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { getNativeWebView } from '@/platform/web-view/webView';
import type { WebViewHandle } from '@/platform/web-view/webView.types';
import { contentPlayerUrl, type ExternalContentItem } from '@/services/external/contentApi';
import { parseContentPlayerEvent } from '@/services/external/contentPlayer';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { ON_FILL, STAGE } from '@/shell/theme/palettes';
import { PlayerNotice } from './PlayerNotice';
import { usePageLoad } from './usePageLoad';

interface Props {
  item: ExternalContentItem;
  /** The item may start without a tap. */
  autoStart: boolean;
  /** The player is on screen and the app is in the foreground. */
  active: boolean;
  onEnded: () => void;
  onAutoplayBlocked: () => void;
}

/** Plays one outside item on the content API's player page. Only the pages of YouTube items talk with the app. */
export function ExternalPlayer({ item, autoStart, active, onEnded, onAutoplayBlocked }: Props) {
  const WebView = getNativeWebView();
  const page = useRef<WebViewHandle>(null);
  const load = usePageLoad();
  const isYouTube = item.source === 'youtube';

  const tellActivity = useCallback(() => {
    if (!isYouTube) return;
    page.current?.send({
      call: { name: '__veskSetPlayerActive', argument: active },
      message: { type: 'veskSetPlayerActive', active },
    });
  }, [isYouTube, active]);
  useEffect(tellActivity, [tellActivity]);

  const receive = (text: string) => {
    const event = isYouTube ? parseContentPlayerEvent(text, item.id) : null;
    if (event === 'ended') onEnded();
    else if (event === 'autoplayBlocked') onAutoplayBlocked();
  };

  if (!WebView) {
    return <PlayerNotice item={item} text="Instala la versión nueva de Korvex para reproducir videos aquí." />;
  }
  if (load.phase === 'failed') {
    return <PlayerNotice item={item} text="No se pudo cargar el reproductor." onRetry={load.start} />;
  }
  return (
    <View style={styles.box}>
      <WebView
        ref={page}
        source={{ uri: contentPlayerUrl(item.id, autoStart && isYouTube) }}
        title={item.title || item.id}
        background={STAGE}
        autoplay={autoStart}
        onLoadStart={load.start}
        onLoadEnd={() => {
          load.end();
          tellActivity();
        }}
        onFailure={load.fail}
        onMessage={receive}
      />
      {load.phase === 'loading' && (
        <View style={styles.loading}>
          <VeskLoader color={ON_FILL} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
