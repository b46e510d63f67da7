import { textOf } from '../../src/records/fields.ts';
import { isRecordId } from '../../src/records/recordId.ts';
import { type Reader, Timestamp, type Value, type ValueMap } from '../firestore/model.ts';
import { isMap } from '../firestore/values.ts';

/** What staff have decided about outside content. It is kept apart from the items, and so outlasts them. */
export const CHANNEL_REVIEWS = 'serverChannelReviews';

export function exclusionOf(itemId: string): string {
  return `serverContentExclusions/${encodeURIComponent(itemId)}`;
}

/** The item as the API serves it, with its channel's badge. Undefined if staff have excluded it. */
export function curated(reader: Reader, item: Value | undefined): ValueMap | undefined {
  if (!isMap(item) || (item.id && reader.get(exclusionOf(textOf(item.id))))) return undefined;
  const { korvexReview: _, ...creator } = isMap(item.creator) ? item.creator : ({} as ValueMap);
  const review = isRecordId(creator.id) ? reader.get(`${CHANNEL_REVIEWS}/${creator.id}`)?.fields : undefined;
  if (!review) return item;
  if (review.official !== true || !(review.reviewedAt instanceof Timestamp)) return { ...item, creator };
  const korvexReview = { authority: 'korvex', status: 'official-reviewed', reviewedAt: review.reviewedAt.toMillis() };
  return { ...item, creator: { ...creator, korvexReview } };
}

export function allCurated(reader: Reader, items: Value | undefined): ValueMap[] {
  return Array.isArray(items) ? items.map((item) => curated(reader, item)).filter((item) => item !== undefined) : [];
}
