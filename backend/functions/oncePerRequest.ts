import { digestOf } from '../auth/secrets.ts';
import { Refusal } from '../errors.ts';
import { Timestamp, type Value, type Write } from '../firestore/model.ts';
import type { JsonObject } from '../http/exchange.ts';
import { recordId } from '../http/fields.ts';
import type { Context } from './callable.ts';

export interface Outcome {
  writes: readonly Write[];
  /** Is stored for repeats and sent as JSON: plain values only. */
  answer?: Value;
}

/**
 * Carries out a call once for each `requestId` of its caller, and gives a repeat the first answer. `plan` checks the
 * call and returns its writes without committing them: they are stored together with the receipt, so a call that fails
 * leaves its id unused. An id that comes again with another request is refused.
 *
 * Receipts lie under the user's record, closed to clients, and are deleted with it.
 */
export function oncePerRequest({ project, caller }: Context, data: JsonObject, plan: () => Outcome): Value {
  const path = `users/${caller.uid}/requestReceipts/${recordId(data, 'requestId')}`;
  const request = fingerprintOf(data);
  const receipt = project.store.get(path)?.fields;
  if (receipt) {
    // Older receipts don't tell of what.
    if ((receipt.request ?? request) === request) return receipt.answer ?? null;
    throw new Refusal('ALREADY_EXISTS', 'This id belongs to another request.');
  }
  const { writes, answer = null } = plan();
  project.store.commit([...writes, { kind: 'set', path, fields: { request, answer, createdAt: Timestamp.now() } }]);
  return answer;
}

/** Blanks around a text don't make another request. */
function fingerprintOf(data: JsonObject): string {
  return digestOf(JSON.stringify(data, (_, value) => (typeof value === 'string' ? value.trim() : value)));
}
