import { type Fields, Reference, Timestamp } from '../firestore/model.ts';
import { DEMO_UID, PEOPLE } from './people.ts';

export type Records = Record<string, Fields>;

/** One seeding: its times count back from now, so that the demo never looks old. */
export class Seeding {
  readonly #origin: string;
  readonly #now = Date.now();

  constructor(origin: string) {
    this.#origin = origin;
  }

  hoursAgo(hours: number): Timestamp {
    return Timestamp.fromMillis(this.#now - hours * 3_600_000);
  }

  media(file: string): string {
    return `${this.#origin}/media/${file}`;
  }
}

export const APPROVED: Fields = { moderation: { status: 'approved' } };

export function personRef(uid: string): Reference {
  return new Reference(`users/${uid}`);
}

/** Some of the others, always the same ones for the same record. Álex likes for himself. */
export function fansOf(record: string, author: string, count: number): string[] {
  const others = PEOPLE.map(({ uid }) => uid).filter((uid) => uid !== author && uid !== DEMO_UID);
  const first = [...record].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % others.length;
  return [...others.slice(first), ...others.slice(0, first)].slice(0, count);
}
