import { createHash } from 'node:crypto';
import { ownerOf } from '../../src/records/author.ts';
import { fieldsOf, firstFilled } from '../../src/records/fields.ts';
import { isRecordId } from '../../src/records/recordId.ts';
import { merge } from '../firestore/commonWrites.ts';
import { type Fields, type Reader, type StoredDocument, Timestamp, type Write } from '../firestore/model.ts';

/**
 * A case is the record under which staff find content that a person has to judge, and its author the decision.
 * Beside what the app shows it holds `contentPath`, `waitsForStaff` (the review may not approve the content by itself),
 * `openedAt`, `suspendedAt` and `judgedAt`.
 */
export const CASES = 'moderationQueue';

/** A case ends as "approved", or as "closed" when its content is deleted. */
const OPEN_STATES = ['pending', 'flagged', 'rejected'];

const LONGEST_TITLE = 140;

/** A case that opens anew holds nothing that was said about an earlier decision. */
const NOTHING_SAID = { reviewNote: '', appealStatus: '', appealText: '', earlierAppeals: [], appealReviewNote: '' };

/** Ids may hold "_" and be long, so a deeper or a very long path is hashed: no two records share a case. */
export function caseOf(path: string): string {
  const plain = path.replace('/', '_');
  return `${CASES}/${isRecordId(plain) ? plain : createHash('sha256').update(path).digest('hex')}`;
}

export function caseAbout(reader: Reader, path: string): Fields | undefined {
  return reader.get(caseOf(path))?.fields;
}

export function isOpenCase(found: Fields | undefined): boolean {
  return OPEN_STATES.some((status) => status === found?.status);
}

export function isSuspension(found: Fields | undefined): boolean {
  return fieldsOf(found?.reportSuspension).active === true;
}

/** After many reports or a decision of staff only staff let the content back in, whatever its owner changes. */
export function waitsForStaff(reader: Reader, path: string): boolean {
  const found = caseAbout(reader, path);
  return found?.waitsForStaff === true || isSuspension(found);
}

/** Looked up in a map: a stored "constructor" would find something in a plain object. */
const PICTURES: ReadonlyMap<unknown, string> = new Map([
  ['avatar', 'Foto de perfil'],
  ['banner', 'Portada del perfil'],
]);

export function titleOf({ fields }: StoredDocument): string {
  const title =
    firstFilled(fields, ['title', 'text', 'message', 'caption', 'description']) || PICTURES.get(fields.field) || '';
  return [...title].slice(0, LONGEST_TITLE).join('');
}

/** Opens the content's case, or brings it up to date. */
export function caseChange(reader: Reader, content: StoredDocument, changes: Fields): Write {
  const now = Timestamp.now();
  const found = caseAbout(reader, content.path);
  const isNew = changes.status !== 'approved' && !isOpenCase(found);
  // Refused content that its author edits waits from then on.
  const waitsAnew = changes.status === 'pending' && found?.status !== 'pending';
  return merge(caseOf(content.path), {
    contentPath: content.path,
    ownerId: ownerOf(content.fields),
    title: titleOf(content),
    ...(isNew && NOTHING_SAID),
    ...((isNew || waitsAnew) && { openedAt: now }),
    ...changes,
    updatedAt: now,
  });
}

/** Puts content that waits before staff. */
export function caseForWaiting(reader: Reader, content: StoredDocument): Write[] {
  const found = caseAbout(reader, content.path);
  const isListed = found?.status === 'pending' && found.title === titleOf(content);
  return isListed ? [] : [caseChange(reader, content, { status: 'pending' })];
}

/** What a decision does to the case. `staffNote` is the reason of the person who decided, if a person did. */
export function caseAfterDecision(
  reader: Reader,
  content: StoredDocument,
  status: string,
  staffNote?: string,
): Write[] {
  const found = caseAbout(reader, content.path);
  const isApproval = status === 'approved';
  if (isApproval && staffNote === undefined) {
    if (!found || !isOpenCase(found)) return [];
    const isUntouched = !waitsForStaff(reader, content.path) && !found.judgedAt && !found.appealStatus;
    if (isUntouched) return [{ kind: 'delete', path: caseOf(content.path) }];
  }
  return [
    caseChange(reader, content, {
      status,
      withdrawnByBan: false,
      ...(isApproval && { waitsForStaff: false }),
      ...((isApproval || staffNote !== undefined) && answeredAppeal(found)),
      ...(status !== 'flagged' && { reportSuspension: { active: false } }),
      ...(staffNote !== undefined && { reviewNote: staffNote, waitsForStaff: !isApproval, judgedAt: Timestamp.now() }),
    }),
  ];
}

/** Ends an open case, with its appeal. Its reason stays, and so does the wait for staff, should the content come back. */
export function closedCase(found: Fields): Fields {
  if (!isOpenCase(found)) return {};
  return {
    status: 'closed',
    reportSuspension: { active: false },
    ...answeredAppeal(found),
    updatedAt: Timestamp.now(),
  };
}

/** The reason of the decision is the answer, not what staff noted when they took the appeal over. */
function answeredAppeal(found: Fields | undefined): Fields {
  const isWaiting = found?.appealStatus === 'pending' || found?.appealStatus === 'reviewing';
  return isWaiting ? { appealStatus: 'resolved', appealReviewNote: '' } : {};
}
