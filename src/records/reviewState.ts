import { fieldsOf } from './fields.ts';
import { millisOf } from './storedTime.ts';

const TAKEN_DOWN = ['rejected', 'flagged', 'hidden'] as const;

/** The record is written before its file. If that hasn't arrived by then, the app was closed or has failed. */
const LONGEST_UPLOAD_MS = 60 * 60_000;

/**
 * Where a publication stands. Only its author and staff see it while it isn't "shown". One that has "failed" lacks its
 * file for good.
 */
export type ReviewState = 'shown' | 'pending' | 'failed' | (typeof TAKEN_DOWN)[number];

interface Reviewed {
  readonly moderation?: unknown;
  /** These three are read of videos only. */
  readonly videoProcessingStatus?: unknown;
  readonly uploadedAt?: unknown;
  readonly createdAt?: unknown;
}

export function reviewStateOf(record: Reviewed): ReviewState {
  const { status = 'pending' } = fieldsOf(record.moderation);
  if (status === 'pending') return hasFailed(record) ? 'failed' : 'pending';
  return TAKEN_DOWN.find((state) => state === status) ?? 'shown';
}

function hasFailed({ videoProcessingStatus, uploadedAt, createdAt }: Reviewed): boolean {
  if (videoProcessingStatus !== 'uploading') return videoProcessingStatus === 'error';
  const begunAt = millisOf(uploadedAt) || millisOf(createdAt);
  return begunAt > 0 && Date.now() - begunAt > LONGEST_UPLOAD_MS;
}

/** Whether staff have taken the publication down. */
export function isRestricted(state: ReviewState): boolean {
  return TAKEN_DOWN.some((restricted) => restricted === state);
}
