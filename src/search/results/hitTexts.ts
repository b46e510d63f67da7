import { clockText, viewsText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { isExternalContent } from '@/services/content/contentKinds';
import { homeSourceLabel } from '@/widgets/video-card/homeItem';
import type { SearchResultItem } from '../service/searchResultItem';

export const KIND_NAMES = { video: 'Video', post: 'Publicación', music: 'Música' };

export function getResultTitle({ type, title, description }: SearchResultItem): string {
  return title || description || uiText(type === 'music' ? 'Canción' : KIND_NAMES[type]);
}

/** The line under the title: "YouTube · @Canal · 1.5K vistas". */
export function getResultDetails(hit: SearchResultItem): string {
  const { id, type, source, user, views = 0, artist, duration = 0 } = hit;
  if (type === 'music') return joined(artist || uiText('Artista'), duration >= 1 && clockText(duration));
  const name = user?.name.replace(/^@+/, '');
  return joined(
    isExternalContent(hit) && homeSourceLabel({ id, source }),
    name && `@${name}`,
    views > 0 ? viewsText(views) : uiText(KIND_NAMES[type]),
  );
}

function joined(...parts: (string | false | undefined)[]): string {
  return parts.filter(Boolean).join(' · ');
}
