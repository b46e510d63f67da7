import { ownerOf } from '../../src/records/author.ts';
import { isRecordId } from '../../src/records/recordId.ts';
import { isPermanentlyVerified } from '../../src/records/verification.ts';
import type { Fields, Reader, StoredDocument, Value } from '../firestore/model.ts';

/** The author's name and picture as his own record has them: the copies came from his device, which may write anything. */
export function currentByline({ path, fields }: StoredDocument, reader: Reader): Fields {
  const names = bylineFields(path);
  if (!names) return {};
  const uid = ownerOf(fields);
  const author = (isRecordId(uid) && reader.get(`users/${uid}`)?.fields) || {};
  return {
    [names.name]: firstText(author.username, author.display_name) || 'Usuario',
    [names.picture]: firstText(author.photo_url, author.photoURL),
    ...(names.verified && { [names.verified]: isPermanentlyVerified(author) }),
  };
}

function bylineFields(path: string): { name: string; picture: string; verified?: string } | undefined {
  if (path.startsWith('stories/')) return { name: 'username', picture: 'avatar' };
  if (path.startsWith('storyReplies/'))
    return { name: 'senderUsername', picture: 'senderAvatar', verified: 'senderVerified' };
  if (/^publicaciones\/[^/]+\/comments\//.test(path)) return { name: 'userName', picture: 'userAvatar' };
  return undefined;
}

function firstText(...values: (Value | undefined)[]): string {
  return values.find((value): value is string => typeof value === 'string' && value !== '') ?? '';
}
