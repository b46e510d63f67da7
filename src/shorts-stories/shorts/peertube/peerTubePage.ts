/** The page that plays a PeerTube short inside a web view, and the messages between it and the app. */
import { peerTubePlayerScript } from '@/platform/buildSettings';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import type { PageCommand } from '@/platform/web-view/webView.types';
import { fieldsOf } from '@/records/fields';
import { BACKGROUND } from '../shortStyles';

/** Times are seconds. */
export type PeerTubePageEvent =
  { type: 'ready' | 'error' | 'blocked' } | { type: 'status'; position: number; duration: number };

export interface PeerTubeCommand {
  playing?: boolean;
  muted?: boolean;
  seek?: number;
}

const EMBED_PARAMETERS = { api: '1', autoplay: '0', p2p: '0', controls: '0', loop: '1', title: '0', muted: '0' };
const LONGEST_EVENT = 1000;

export function peerTubeShortHtml(id: string, embedUrl: string): string {
  const address = isSecureMediaAddress(embedUrl) ? new URL(embedUrl) : undefined;
  if (!address || address.username || address.password || !/^\/videos\/embed\/[a-zA-Z\d-]+$/.test(address.pathname)) {
    throw new Error('Invalid PeerTube embed');
  }
  for (const [name, value] of Object.entries(EMBED_PARAMETERS)) address.searchParams.set(name, value);
  // Without a "<" no value can end the script early.
  const data = JSON.stringify({ id, url: address.href, script: peerTubePlayerScript() }).replaceAll('<', '\\u003c');
  return `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="referrer" content="strict-origin-when-cross-origin">
<style>
html, body { margin: 0; height: 100%; overflow: hidden; background: ${BACKGROUND}; }
iframe { display: block; width: 100%; height: 100%; border: 0; pointer-events: none; }
</style>
<body><script>const data = ${data};${SCRIPT}</script></body>`;
}

const SCRIPT = `
let player;
let ready = false;
let playing = false;
let muted = false;
let revision = 0;
let work = Promise.resolve();

function post(type, more) {
  const text = JSON.stringify({ id: data.id, type, ...more });
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else parent.postMessage(text, '*');
}

const frame = Object.assign(document.createElement('iframe'), {
  src: data.url,
  title: 'PeerTube',
  tabIndex: -1,
  allow: 'autoplay; fullscreen; encrypted-media',
  referrerPolicy: 'strict-origin-when-cross-origin',
});
document.body.append(frame);

// Calls of the player never overlap, and a command gives up as soon as a newer one has arrived.
const command = (window.__veskShortCommand = (wish) => {
  if (typeof wish.playing === 'boolean') playing = wish.playing;
  if (typeof wish.muted === 'boolean') muted = wish.muted;
  const version = ++revision;
  const isLatest = () => version === revision;
  if (!ready) return Promise.resolve();
  work = work.then(async () => {
    try {
      if (isLatest()) await player.setVolume(muted ? 0 : 1);
      if (isLatest() && Number.isFinite(wish.seek)) await player.seek(Math.max(0, wish.seek));
      if (isLatest()) await (playing && !document.hidden ? player.play() : player.pause());
    } catch {
      if (isLatest()) post('blocked');
    }
  });
  return work;
});

addEventListener('message', ({ source, data: message }) => {
  if (source === parent && message?.type === 'veskPeerTubeCommand' && message.id === data.id) command(message.command ?? {});
});
document.addEventListener('visibilitychange', () => ready && command({ playing }));
addEventListener('pagehide', () => {
  playing = false;
  if (ready) player.pause();
});

const timer = setTimeout(() => post('error'), 18000);

async function start() {
  player = new PeerTubePlayer(frame);
  await player.ready;
  ready = true;
  clearTimeout(timer);
  player.addEventListener('playbackStatusUpdate', ({ position, duration }) =>
    post('status', { position: Number(position) || 0, duration: Number(duration) || 0 }),
  );
  await command({});
  post('ready');
}

document.body.append(
  Object.assign(document.createElement('script'), {
    integrity: data.script.integrity,
    crossOrigin: 'anonymous',
    onload: () => start().catch(() => post('error')),
    onerror: () => post('error'),
    src: data.script.address,
  }),
);
`;

export function pageCommand(id: string, command: PeerTubeCommand): PageCommand {
  return {
    call: { name: '__veskShortCommand', argument: command },
    message: { type: 'veskPeerTubeCommand', id, command },
  };
}

/** Null for anything but a well-formed event of this short's page. */
export function parsePeerTubeEvent(data: unknown, id: string): PeerTubePageEvent | null {
  if (typeof data !== 'string' || data.length > LONGEST_EVENT) return null;
  try {
    const event = fieldsOf(JSON.parse(data));
    const { type, position, duration } = event;
    if (event.id !== id) return null;
    if (type === 'ready' || type === 'error' || type === 'blocked') return { type };
    return type === 'status' && isTime(position) && isTime(duration) ? { type, position, duration } : null;
  } catch {
    return null;
  }
}

function isTime(value: unknown): value is number {
  return typeof value === 'number' && Number.isFinite(value) && value >= 0;
}
