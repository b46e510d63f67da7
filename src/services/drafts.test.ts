// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { openDraft } from './drafts';

const EMPTY = { text: '', tags: [], picture: null, answered: null, isPanelOpen: false };

test.each([
  ['a text', { text: 'Hola' }, true],
  ['a list', { tags: ['a'] }, true],
  ['a picture', { picture: { uri: 'blob:a' } }, true],
  ['an open panel', { isPanelOpen: true }, false],
  ['the comment that is answered', { answered: { id: 'c', text: 'Hola' } }, false],
])('whether %s would be lost by a reload', (_, changes, isWritten) => {
  const draft = openDraft<object>('comment', EMPTY);
  draft.set({ ...EMPTY, ...changes });
  expect(draft.isWritten()).toBe(isWritten);
});
