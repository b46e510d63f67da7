import { fieldsOf } from './fields.ts';

const NOT_SHOWN = ['pending', 'rejected', 'flagged', 'hidden'] as const;

/** Where a publication stands in its review. Only its author and staff see it while it isn't "shown". */
export type ReviewState = 'shown' | (typeof NOT_SHOWN)[number];

export function reviewStateOf({ moderation }: { readonly moderation?: unknown }): ReviewState {
  const { status = 'pending' } = fieldsOf(moderation);
  return NOT_SHOWN.find((state) => state === status) ?? 'shown';
}

/** Whether staff have taken the publication down. */
export function isRestricted(state: ReviewState): boolean {
  return state !== 'shown' && state !== 'pending';
}
