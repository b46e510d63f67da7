import type { ValueMap } from '../firestore/model.ts';
import { Html, html } from '../pages/html.ts';
import type { Page } from '../pages/page.ts';

/** Plays for items that name no clip. */
const DEFAULT_CLIP = 'tactics';

/** Stands in for a provider's player: it plays the backend's clip that the item names in `clip`. */
export function playerPage(item: ValueMap, autoplay: boolean): Page {
  const text = (value: unknown) => (typeof value === 'string' ? value : '');
  const title = text(item.title) || text(item.id);
  const clip = `/media/${encodeURIComponent(text(item.clip) || DEFAULT_CLIP)}`;
  const thumbnail = URL.parse(text(item.thumbnail))?.pathname;
  const poster = thumbnail?.startsWith('/media/') ? thumbnail : `${clip}.jpg`;
  return {
    title,
    script: SCRIPT,
    body: html`<style>${new Html(STYLE)}</style>
<video src="${clip}.mp4" aria-label="${title}" playsinline ${item.isLive === true ? 'loop' : ''}
  data-id="${text(item.id)}" data-autoplay="${autoplay ? '1' : ''}"></video>
<button aria-label="Reproducir"><img src="${poster}" alt=""><i></i></button>`,
  };
}

const STYLE = `
button { position: fixed; inset: 0; width: 100%; height: 100%; padding: 0; border: 0; background: #000; cursor: pointer; }
img { display: block; width: 100%; height: 100%; object-fit: cover; }
i { position: absolute; inset: 0; margin: auto; width: 64px; height: 64px; border-radius: 50%; background: #000b; }
i::after { content: ''; position: absolute; inset: 20px 18px 20px 25px; background: #fff; clip-path: polygon(0 0, 100% 50%, 0 100%); }
button:focus-visible i { outline: 3px solid #fff; }
`;

const SCRIPT = `
const video = document.querySelector('video');
const cover = document.querySelector('button');
let isActive = true;
let resumes = false;

function tell(type) {
  const text = JSON.stringify({ type, id: video.dataset.id });
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else parent.postMessage(text, '*');
}

function play() {
  video.play().catch((error) => {
    if (error.name === 'NotAllowedError') tell('autoplayBlocked');
  });
}

window.__veskSetPlayerActive = (active) => {
  if (active === isActive) return;
  isActive = active;
  if (!active) {
    resumes = !video.paused;
    video.pause();
  } else if (resumes) play();
};

addEventListener('message', ({ source, data }) => {
  if (source === parent && data?.type === 'veskSetPlayerActive') window.__veskSetPlayerActive(data.active === true);
});
video.addEventListener('play', () => {
  cover.hidden = true;
  video.controls = true;
});
video.addEventListener('ended', () => tell('ended'));
cover.addEventListener('click', play);
if (video.dataset.autoplay) play();
`;
