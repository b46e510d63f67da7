import type { Filter, StoredDocument } from '../../firestore/model.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { choice, has, recordId } from '../../http/fields.ts';
import { wholeText } from '../../workers/reviewedParts.ts';
import { youtubeId } from './youtubeId.ts';

const KINDS = ['video', 'youtube', 'post', 'comment', 'reply', 'profile', 'promotion'] as const;

const LONGEST_QUOTE = 4000;

/** The reports that staff have not judged yet. */
export const OPEN_REPORTS: Filter = { field: ['status'], op: 'in', value: ['pending', 'reviewing'] };

/** A report keeps the text as it was, since its author may change or delete it. */
export function reportedText(content: StoredDocument | undefined): string {
  return content ? wholeText(content).slice(0, LONGEST_QUOTE).toWellFormed() : '';
}

/** What a report is about. */
interface ReportedContent {
  kind: (typeof KINDS)[number];
  id: string;
  /** Its record. Outside videos have none here, so a name is made up that no record has. */
  path: string;
}

export function reportedContent(data: JsonObject): ReportedContent {
  const kind = choice(data, 'kind', KINDS);
  if (kind === 'youtube') {
    const id = youtubeId(data);
    return { kind, id, path: `youtube/${id}` };
  }
  const id = recordId(data, 'id');
  return { kind, id, path: `${collectionOf(kind, data)}/${id}` };
}

function collectionOf(kind: Exclude<ReportedContent['kind'], 'youtube'>, data: JsonObject): string {
  switch (kind) {
    case 'video':
      return has(data, 'collection') ? choice(data, 'collection', ['publicaciones', 'videos']) : 'publicaciones';
    case 'comment':
      return has(data, 'parentId') ? `publicaciones/${recordId(data, 'parentId')}/comments` : 'postComments';
    case 'post':
      return 'posts';
    case 'reply':
      return 'commentReplies';
    case 'profile':
      return 'users';
    case 'promotion':
      return 'promotions';
  }
}
