import { type Ref, useEffect, useImperativeHandle, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { getNativeWebView } from '@/platform/web-view/webView';
import type { WebViewHandle } from '@/platform/web-view/webView.types';
import { InertView } from '@/platform/window/InertView';
import { useLatest } from '@/state/useLatest';
import { BACKGROUND } from '../shortStyles';
import { type PeerTubeCommand, pageCommand, parsePeerTubeEvent, peerTubeShortHtml } from './peerTubePage';

export interface EngineHandle {
  seek(seconds: number): void;
}

interface PeerTubeEngineProps {
  id: string;
  embedUrl: string;
  playing: boolean;
  muted: boolean;
  /** Until then the page is see-through, so that the cover shows. */
  isShown: boolean;
  onReady: () => void;
  onStatus: (position: number, duration: number) => void;
  onError: () => void;
  onBlocked: () => void;
  ref?: Ref<EngineHandle>;
}

/** Plays one PeerTube short in a web view that fills its parent and takes no touches. */
export function PeerTubeEngine(props: PeerTubeEngineProps) {
  const { id, embedUrl, playing, muted, isShown, onReady, onStatus, onError, onBlocked, ref } = props;
  const WebView = getNativeWebView();
  const view = useRef<WebViewHandle>(null);
  const source = useMemo(() => sourceOf(id, embedUrl), [id, embedUrl]);
  const send = (command: PeerTubeCommand) => view.current?.send(pageCommand(id, command));
  const latest = useLatest({ send, onError });

  const canPlay = WebView !== null && source !== null;
  useEffect(() => {
    if (canPlay) latest.current.send({ playing, muted });
    else latest.current.onError();
  }, [canPlay, playing, muted]);
  useImperativeHandle(ref, () => ({ seek: (seconds) => send({ seek: seconds }) }));

  const onMessage = (text: string) => {
    const event = parsePeerTubeEvent(text, id);
    if (event?.type === 'status') onStatus(event.position, event.duration);
    if (event?.type === 'blocked') onBlocked();
    if (event?.type === 'error') onError();
    if (event?.type !== 'ready') return;
    // What was sent before the page listened is lost.
    send({ playing, muted });
    onReady();
  };

  if (!canPlay) return null;
  return (
    <View style={[styles.engine, !isShown && styles.unseen]}>
      <InertView inert>
        <WebView
          ref={view}
          source={source}
          title="PeerTube"
          background={BACKGROUND}
          autoplay
          ignoresSilentSwitch
          onMessage={onMessage}
          onFailure={onError}
        />
      </InertView>
    </View>
  );
}

function sourceOf(id: string, embedUrl: string) {
  try {
    return { html: peerTubeShortHtml(id, embedUrl), baseUrl: new URL(embedUrl).origin };
  } catch {
    return null;
  }
}

const styles = StyleSheet.create({
  engine: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  unseen: { opacity: 0 },
});
