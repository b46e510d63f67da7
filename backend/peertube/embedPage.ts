import { html } from '../pages/html.ts';
import type { Page } from '../pages/page.ts';

/** Stands in for a PeerTube server's embed player: it answers the calls of the player script and plays a clip. */
export function embedPage(title: string, clip: string): Page {
  const file = `/media/${encodeURIComponent(clip)}`;
  return {
    title,
    script: SCRIPT,
    body: html`<video src="${file}.mp4" poster="${file}.jpg" aria-label="${title}" playsinline loop></video>`,
  };
}

/** Both sides post JSON texts: `{id, method, params}` asks, `{id, result}` or `{id, error}` answers. */
const SCRIPT = `
const video = document.querySelector('video');
const post = (message) => parent.postMessage(JSON.stringify(message), '*');
const notify = (name, params) => post({ method: 'peertube::' + name, params });

const methods = new Map(Object.entries({
  isReady: () => {},
  play: () => video.play(),
  pause: () => video.pause(),
  seek: (seconds) => (video.currentTime = seconds),
  setVolume: (volume) => (video.muted = volume === 0),
}));

addEventListener('message', async ({ source, data }) => {
  if (source !== parent || typeof data !== 'string') return;
  const { id, method = '', params } = JSON.parse(data);
  const name = method.replace('peertube::', '');
  if (name === '__ready' && params.type === 'publish-request') notify(name, { type: 'publish-reply', publish: [] });
  if (!id) return;
  try {
    await methods.get(name)(params);
    post({ id, result: true });
  } catch (error) {
    post({ id, error: error.name, message: error.message });
  }
});

video.addEventListener('timeupdate', () =>
  notify('playbackStatusUpdate', { position: video.currentTime, duration: video.duration }),
);
notify('__ready', { type: 'publish-request', publish: [] });
`;
