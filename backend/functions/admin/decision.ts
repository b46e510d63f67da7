import { Refusal } from '../../errors.ts';
import { toMicros } from '../../firestore/clock.ts';
import { newRecord } from '../../firestore/commonWrites.ts';
import { type StoredDocument, Timestamp, type Value, type Visible, type Write } from '../../firestore/model.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { has, invalid, text } from '../../http/fields.ts';
import type { Context } from '../callable.ts';
import { oncePerRequest } from '../oncePerRequest.ts';
import { type Operation, staffRoleOf } from './operation.ts';

export const DECISIONS = 'serverDecisions';

interface Decision {
  /** What was done, in the words that the history shows. */
  readonly what: string;
  /** To whom or what: its name, and its path or id. */
  readonly subject: string;
  readonly target: string;
  readonly note?: string;
  readonly writes: readonly Write[];
  readonly answer?: Value;
}

/**
 * An operation that changes something: it acts once for each `requestId`, and its writes are stored together with its
 * entry in the history. What `plan` does outside the documents comes after all its checks.
 */
export function decision(
  allows: Operation['allows'],
  plan: (context: Context, data: JsonObject) => Decision,
): Operation {
  return {
    allows,
    run(context, data) {
      const answer = oncePerRequest(context, data, () => {
        const { writes, answer = null, note = '', ...about } = plan(context, data);
        const { uid: staffId, email: staffEmail } = context.account;
        const entry = { ...about, note, op: text(data, 'op', { max: 40 }), staffId, staffEmail };
        return { writes: [...writes, newRecord(DECISIONS, entry)], answer };
      });
      return answer ?? {};
    },
  };
}

/** A typed text without the blanks around it. */
export function typed(data: JsonObject, name: string, { min, max }: { min: number; max: number }): string {
  const trimmed = text(data, name, { max }).trim();
  if (trimmed.length < min) throw invalid(name);
  return trimmed;
}

export function reasonOf(data: JsonObject, max = 4000): string {
  return typed(data, 'note', { min: 3, max });
}

/**
 * The record that the request's `id` names. Ids of cases and reports are made of several ids, and so longer. One that the
 * caller may not know of counts as missing.
 */
export function namedRecord(
  { project }: Context,
  data: JsonObject,
  collection: string,
  isShown: Visible = () => true,
): StoredDocument {
  const found = project.store.get(`${collection}/${text(data, 'id', /^[\w-]{1,600}$/)}`);
  return existing(found && isShown(found) ? found : undefined);
}

/**
 * Two may work on the same entry. Entries carry their last decision, and the app sends back the one that it shows: nobody
 * overrules a colleague unawares.
 */
export function requireLatest(data: JsonObject, lastDecision: string): void {
  if (has(data, 'lastDecision') && data.lastDecision !== lastDecision) {
    throw new Refusal('FAILED_PRECONDITION', 'already-decided');
  }
}

/** Tells the last decision on a record apart from others, by its time. */
export function decisionAt(time: Value | undefined): string {
  return time instanceof Timestamp ? String(toMicros(time)) : '';
}

/** One's own content is judged by somebody else on staff. Only an owner with nobody else on active staff decides alone. */
export function requireImpartial(context: Context, ownerId: string): void {
  const colleagues = context.project.accounts
    .staff()
    .filter(({ uid, disabled }) => uid !== context.caller.uid && !disabled);
  const isAlone = staffRoleOf(context) === 'owner' && colleagues.length === 0;
  if (ownerId === context.caller.uid && !isAlone) throw new Refusal('PERMISSION_DENIED', 'own-content');
}

export function existing<T>(found: T | undefined): T {
  if (found === undefined) throw new Refusal('NOT_FOUND', 'This is not there any more.');
  return found;
}
