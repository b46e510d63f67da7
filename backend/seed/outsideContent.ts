import { createHash } from 'node:crypto';
import type { Content } from '../content-api/content.ts';
import { CLIPS } from './clips.ts';
import { OUTSIDE_CHANNELS, type OutsideChannel, type OutsideVideo } from './outsideVideos.ts';
import type { Seeding } from './seeding.ts';

const SOURCES = { youtube: 'YouTube', twitch: 'Twitch', dailymotion: 'Dailymotion', peertube: 'PeerTube' };
/** The cards of the trending tab search for these words. */
const TAGS: Readonly<Record<string, string>> = { music: '#musica', gaming: '#gaming', sports: '#deportes' };
const RAIL_LENGTH = 8;

type Item = ReturnType<typeof itemOf>;

/** What the content API serves in the demo. The channels take turns in the feed. */
export function outsideContent(seeding: Seeding): Content {
  const items = OUTSIDE_CHANNELS.flatMap((channel) => channel.videos.map((video, turn) => ({ channel, video, turn })))
    .toSorted((one, other) => one.turn - other.turn)
    .map(({ channel, video }, place) => itemOf(seeding, channel, video, 5 + place * 7));
  return {
    items,
    providers: Object.entries(SOURCES).map(([source, label]) => ({ source, label, status: 'ready' })),
    recommendations: Object.fromEntries(items.map((item) => [item.id, recommendationsOf(item, items)])),
  };
}

function itemOf(seeding: Seeding, channel: OutsideChannel, video: OutsideVideo, hoursAgo: number) {
  const { name, source, category } = channel;
  const [title, description, clip, picture, audience, kind = 'video'] = video;
  const externalId = externalIdOf(source, title);
  return {
    id: `${source}:${externalId}`,
    externalId,
    source,
    sourceLabel: SOURCES[source],
    title,
    description: `${description} ${TAGS[category] ?? ''}`.trim(),
    thumbnail: seeding.media(`${picture}.jpg`),
    creatorName: name,
    creator: { id: channelIdOf(name) },
    category,
    kind,
    isLive: kind === 'live',
    duration: kind === 'live' ? 0 : CLIPS[clip].seconds,
    views: audience,
    viewers: kind === 'live' ? audience : 0,
    publishedAt: new Date(seeding.hoursAgo(hoursAgo).toMillis()).toISOString(),
    // The invented videos are on no real site.
    externalUrl: seeding.media(`${clip}.mp4`),
    ...(source === 'peertube' && { embedUrl: new URL(`/videos/embed/${externalId}`, seeding.media('')).href }),
    clip,
  };
}

export function externalIdOf(source: OutsideChannel['source'], title: string): string {
  return source === 'peertube' ? uuidFrom(title) : idFrom(title, 11);
}

export function channelIdOf(name: string): string {
  return `UC${idFrom(name, 22)}`;
}

/** An id in YouTube's alphabet, the same at every seeding. */
function idFrom(name: string, length: number): string {
  return createHash('sha256').update(name).digest('base64url').slice(0, length);
}

function uuidFrom(name: string): string {
  const digits = createHash('sha256').update(name).digest('hex');
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*/, '$1-$2-$3-$4-$5');
}

function recommendationsOf(item: Item, all: readonly Item[]) {
  const others = all.filter(({ id }) => id !== item.id);
  const ofChannel = others.filter(({ creatorName }) => creatorName === item.creatorName);
  const similar = others.filter((other) => other.category === item.category && !ofChannel.includes(other));
  const rest = others.filter(({ category }) => category !== item.category);
  const sections = [
    { id: 'channel', title: 'Más de este canal', items: ofChannel },
    { id: 'similar', title: 'Videos relacionados', items: similar },
    { id: 'discover', title: 'Descubre más', items: rest.slice(0, RAIL_LENGTH) },
  ].filter(({ items }) => items.length > 0);
  return { sections, queue: sections.flatMap(({ items }) => items) };
}
