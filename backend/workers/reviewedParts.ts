import { fieldsOf, firstFilled, listOf, textOf, textsOf } from '../../src/records/fields.ts';
import { REVIEWED_FIELDS } from '../access/content.ts';
import { digestOf } from '../auth/secrets.ts';
import type { StoredDocument } from '../firestore/model.ts';
import { VIDEO_ADDRESSES } from './awaitsReview.ts';
import { MEDIA_FIELDS } from './media.ts';

/** Titles and texts under all their names, those of a profile last. */
const TEXTS = [
  ...['title', 'titulo', 'videoTitle', 'name', 'nombre', 'artist'],
  ...['text', 'message', 'content', 'caption', 'description', 'descripcion', 'location'],
  ...['display_name', 'bio'],
];

const COVERS = ['thumbnailUrl', 'thumbnail_url', 'videoThumbnail', 'videoPreviewInicio', 'preview', 'cover'];
const MEDIA = [...VIDEO_ADDRESSES, 'videoUri', 'uri', 'sources', ...MEDIA_FIELDS, ...COVERS];

/** Everything that people can read in a record. */
export function wholeText({ fields }: StoredDocument): string {
  const { question, options } = fieldsOf(fields.poll);
  const texts = [
    ...TEXTS.map((name) => textOf(fields[name])),
    textOf(question),
    ...listOf(options).map((option) => textOf(option) || firstFilled(fieldsOf(option), ['text'])),
    textsOf(fields.hashtags).join(' '),
  ];
  return [...new Set(texts)].filter(Boolean).join('\n\n');
}

/** The addresses of its clips and pictures, clips first. */
export function allMedia({ fields }: StoredDocument): string[] {
  return [...new Set(textsOf(MEDIA.flatMap((name) => fields[name])))].filter(Boolean);
}

/** Changes with every edit that needs a review, and not with a view or a like. */
export function versionOf({ fields }: StoredDocument): string {
  return digestOf(JSON.stringify(REVIEWED_FIELDS.map((name) => fields[name] ?? null)));
}
