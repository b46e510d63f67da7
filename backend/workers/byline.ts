import { ownerOf } from '../../src/records/author.ts';
import { shownName } from '../../src/records/names.ts';
import { isPermanentlyVerified } from '../../src/records/verification.ts';
import { userRecord } from '../access/people.ts';
import type { Fields, Reader, StoredDocument, Value } from '../firestore/model.ts';
import { kindOf } from '../firestore/paths.ts';

/** The author's name and picture as his own record has them: the copies came from his device, which may write anything. */
export function currentByline({ path, fields }: StoredDocument, reader: Reader): Fields {
  const names = bylineFields(path);
  if (!names) return {};
  const author = userRecord(reader, ownerOf(fields)) ?? {};
  return {
    [names.name]: shownName(author.username) || shownName(author.display_name) || 'Usuario',
    [names.picture]: firstText(author.photo_url, author.photoURL),
    ...(names.verified && { [names.verified]: isPermanentlyVerified(author) }),
  };
}

function bylineFields(path: string): { name: string; picture: string; verified?: string } | undefined {
  switch (kindOf(path)) {
    case 'stories':
      return { name: 'username', picture: 'avatar' };
    case 'storyReplies':
      return { name: 'senderUsername', picture: 'senderAvatar', verified: 'senderVerified' };
    case 'publicaciones/comments':
      return { name: 'userName', picture: 'userAvatar' };
    default:
      return undefined;
  }
}

function firstText(...values: (Value | undefined)[]): string {
  return values.find((value): value is string => typeof value === 'string' && value !== '') ?? '';
}
