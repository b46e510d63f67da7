import { contentItem } from '../../content-api/content.ts';
import { Refusal } from '../../errors.ts';
import { having } from '../../firestore/commonFilters.ts';
import { merge } from '../../firestore/commonWrites.ts';
import {
  type Fields,
  type Filter,
  type Reader,
  type StoredDocument,
  Timestamp,
  type Write,
} from '../../firestore/model.ts';
import type { DocumentStore } from '../../firestore/store.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { choice, has, recordId } from '../../http/fields.ts';
import { wholeText } from '../../workers/reviewedParts.ts';
import { youtubeId } from './youtubeId.ts';

const KINDS = ['video', 'youtube', 'post', 'comment', 'reply', 'profile', 'promotion'] as const;

const VIDEO_COLLECTIONS = ['publicaciones', 'videos'];

const LONGEST_QUOTE = 4000;

const OPEN_STATES = ['pending', 'reviewing'];

/** The reports that staff have not judged yet. */
export const OPEN_REPORTS: Filter = { field: ['status'], op: 'in', value: OPEN_STATES };

export function isOpenReport({ status }: Fields): boolean {
  return OPEN_STATES.some((state) => state === status);
}

/** Whether somebody has reported the record, and staff have not dismissed that report. */
export function isReported(store: DocumentStore, contentPath: string): boolean {
  const all: Filter[] = [having({ contentPath }), { field: ['status'], op: '!=', value: 'dismissed' }];
  return store.count({ collection: 'reports', where: { all }, limit: 1 }) > 0;
}

/** Answers the open reports about a record with the decision of staff on it. */
export function resolvedReports(store: DocumentStore, contentPath: string, reviewNote: string): Write[] {
  const all: Filter[] = [having({ contentPath }), OPEN_REPORTS];
  return store
    .find({ collection: 'reports', where: { all } })
    .map(({ path }) => merge(path, { status: 'resolved', reviewNote, updatedAt: Timestamp.now() }));
}

/** A report keeps the text as it was, since its author may change or delete it. */
export function reportedText(content: StoredDocument | undefined): string {
  return content ? wholeText(content).slice(0, LONGEST_QUOTE).toWellFormed() : '';
}

/** What a report is about. */
interface ReportedContent {
  kind: (typeof KINDS)[number];
  id: string;
  path: string;
  /** Outside videos have no record here: their `path` is made up. */
  record?: StoredDocument;
}

export function reportedContent(reader: Reader, data: JsonObject): ReportedContent {
  const kind = choice(data, 'kind', KINDS);
  if (kind === 'youtube') {
    const id = youtubeId(data);
    // Anybody could fill the review centre with videos that don't exist.
    contentItem(reader, `youtube:${id}`);
    return { kind, id, path: `youtube/${id}` };
  }
  const id = recordId(data, 'id');
  const [record] = collectionsOf(kind, data).flatMap((collection) => reader.get(`${collection}/${id}`) ?? []);
  if (!record) throw new Refusal('NOT_FOUND', 'This is not there any more.');
  return { kind, id, path: record.path, record };
}

/** Where the record may lie. Not every screen tells in which collection it found a video. */
function collectionsOf(kind: Exclude<ReportedContent['kind'], 'youtube'>, data: JsonObject): string[] {
  switch (kind) {
    case 'video':
      return has(data, 'collection') ? [choice(data, 'collection', VIDEO_COLLECTIONS)] : VIDEO_COLLECTIONS;
    case 'comment':
      return [has(data, 'parentId') ? `publicaciones/${recordId(data, 'parentId')}/comments` : 'postComments'];
    case 'post':
      return ['posts'];
    case 'reply':
      return ['commentReplies'];
    case 'profile':
      return ['users'];
    case 'promotion':
      return ['promotions'];
  }
}
