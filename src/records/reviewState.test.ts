import { expect, test } from 'vitest';
import { reviewStateOf } from './reviewState';

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000);

test.each([
  [{}, 'pending'],
  [{ moderation: { status: 'approved' }, videoProcessingStatus: 'error' }, 'shown'],
  [{ moderation: { status: 'flagged' } }, 'flagged'],
  [{ moderation: { status: 'pending' }, videoProcessingStatus: 'error' }, 'failed'],
  [{ videoProcessingStatus: 'uploading', createdAt: minutesAgo(59) }, 'pending'],
  [{ videoProcessingStatus: 'uploading', createdAt: minutesAgo(61) }, 'failed'],
  [{ videoProcessingStatus: 'uploading', createdAt: minutesAgo(90), uploadedAt: minutesAgo(59) }, 'pending'],
  [{ videoProcessingStatus: 'uploading', createdAt: null }, 'pending'],
  [{ videoProcessingStatus: 'processing', createdAt: minutesAgo(61) }, 'pending'],
])('%j is %s', (record, state) => expect(reviewStateOf(record)).toBe(state));
