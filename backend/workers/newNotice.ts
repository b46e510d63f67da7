import type { NoticeType } from '../../src/records/notices.ts';
import { newRecord } from '../firestore/commonWrites.ts';
import type { Fields, Write } from '../firestore/model.ts';

/** An unread notice. `about` holds its sender and what it opens. The caller tests for blocks. */
export function newNotice(recipientId: string, type: NoticeType, about: Fields = {}): Write {
  return newRecord('notifications', { ...about, type, recipientId, read: false });
}
