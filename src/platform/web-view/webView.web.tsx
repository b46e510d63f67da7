import { useEffect, useImperativeHandle, useRef } from 'react';
import { useLatest } from '@/state/useLatest';
import { mayLoad } from './pageRules';
import type * as Native from './webView';
import type { WebViewProps } from './webView.types';

/** No second windows, no forms, and no way to lead the app's own window elsewhere. */
const SANDBOX = 'allow-scripts allow-same-origin';
const FILL = { position: 'absolute', inset: 0, width: '100%', height: '100%', border: 0 } as const;

export const getNativeWebView: typeof Native.getNativeWebView = () => WebFrame;

/** Another page gets another frame: a frame that changes its address adds a step to the browser's history. */
function WebFrame(props: WebViewProps) {
  return <Frame key={'uri' in props.source ? props.source.uri : props.source.html} {...props} />;
}

function Frame(props: WebViewProps) {
  const { source, title, background, autoplay, ref } = props;
  const latest = useLatest(props);
  const frame = useRef<HTMLIFrameElement>(null);
  const isLoaded = useRef(false);
  const address = 'uri' in source ? source.uri : null;
  const origin = address === null ? null : new URL(address).origin;

  useImperativeHandle(ref, () => ({
    send({ message }) {
      // Until it has loaded, the frame holds an empty page of another origin.
      if (origin === null || isLoaded.current) frame.current?.contentWindow?.postMessage(message, origin ?? '/');
    },
  }));

  useEffect(() => {
    const mounted = new AbortController();
    const { signal } = mounted;
    const receive = ({ source: sender, origin: senderOrigin, data }: MessageEvent) => {
      const isFromFrame = sender === frame.current?.contentWindow && (origin === null || senderOrigin === origin);
      if (isFromFrame && typeof data === 'string') latest.current.onMessage(data);
    };
    window.addEventListener('message', receive, { signal });

    latest.current.onLoadStart?.();
    const loaded = new Promise((resolve) => frame.current?.addEventListener('load', resolve, { signal }));
    void (async () => {
      const isThere = address === null || (await canBeFramed(address, signal));
      if (signal.aborted) return;
      if (!isThere) return latest.current.onFailure();
      await loaded;
      isLoaded.current = true;
      latest.current.onLoadEnd?.();
    })();
    return () => mounted.abort();
  }, [address, origin]);

  return (
    <iframe
      ref={frame}
      title={title}
      {...('uri' in source ? { src: mayLoad(source.uri) ? source.uri : undefined } : { srcDoc: source.html })}
      sandbox={SANDBOX}
      allow={`${autoplay ? 'autoplay *; ' : ''}fullscreen *; encrypted-media *`}
      style={{ ...FILL, background }}
    />
  );
}

/** A frame fires `load` for a refused or unreachable page too, so the address is requested as well. */
async function canBeFramed(address: string, signal: AbortSignal): Promise<boolean> {
  if (!mayLoad(address)) return false;
  try {
    const { ok, headers } = await fetch(address, { signal });
    return ok && headers.get('X-Frame-Options') !== 'DENY';
  } catch {
    // A server that sends no CORS headers hides its status: all that can be learned is whether it answers.
    return fetch(address, { signal, mode: 'no-cors' }).then(
      () => true,
      () => false,
    );
  }
}
