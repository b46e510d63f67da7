import { type Fields, fieldsOf, listOf, textOf, textsOf } from '@/records/fields';

export interface PreviewMedia {
  id: string;
  /** It expires after some minutes. */
  url: string;
  isVideo: boolean;
  /** Empty for older media. */
  caption: string;
  /** The server has validated the file. Older media never are. */
  passed: boolean;
}

export interface ModerationPreview {
  contentText: string;
  /** What the server's text filter found. */
  alerts: string[];
  media: PreviewMedia[];
  hasLegacyMedia: boolean;
}

const VIDEO_ADDRESS = /\.(mp4|mov|webm)(\?|$)/i;

export function previewOf(answer: Fields): ModerationPreview {
  const validated = listOf(answer.previews)
    .map(fieldsOf)
    .map(({ id, url, type, validation }) => ({
      id: textOf(id),
      url: textOf(url),
      isVideo: textOf(type).startsWith('video/'),
      caption: `${textOf(type)} · ${textOf(validation)}`,
      passed: validation === 'passed',
    }));
  const legacy = textsOf(answer.legacyMedia).map((url, position) => ({
    id: `legacy-${position}`,
    url,
    isVideo: VIDEO_ADDRESS.test(url),
    caption: '',
    passed: false,
  }));
  return {
    contentText: textOf(answer.contentText),
    alerts: textsOf(answer.text),
    media: [...validated, ...legacy],
    hasLegacyMedia: legacy.length > 0,
  };
}

/** Whether the reviewer has seen every medium, and the server has validated each. */
export function isAllSeen({ media }: ModerationPreview, seen: readonly string[]): boolean {
  return media.every(({ id, passed }) => passed && seen.includes(id));
}
