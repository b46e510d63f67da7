import { expect, test } from 'vitest';
import { detailPageOf, listPageOf } from './groupAnswers';

test('what an answer leaves out or misnames has a harmless meaning', () => {
  expect(listPageOf({ mine: [{ id: 'g', privacy: 'secret', topic: 'cooking', name: {} }], next: false })).toMatchObject(
    {
      mine: [{ id: 'g', name: '', privacy: 'public', topic: 'general', role: '', requested: false }],
      discover: [],
      next: null,
    },
  );
});

test('a locked group shows nothing, whatever the answer holds', () => {
  const content = { posts: [{ createdAt: '2026-01-02T00:00:00Z' }], members: [{}], requests: [{}], next: 'more' };
  expect(detailPageOf(content).posts).toMatchObject([{ createdAt: Date.UTC(2026, 0, 2) }]);
  expect(detailPageOf({ ...content, locked: true })).toMatchObject({
    posts: [],
    members: [],
    requests: [],
    next: null,
  });
});
