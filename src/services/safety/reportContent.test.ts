import { expect, test } from 'vitest';
import { backend, enter, put, stored } from '@/testing/localBackend';
import { reportContent } from './reportContent';
import { reportReasonId } from './reportReasonId';

test.each([
  ['spam', 'spam'],
  ['Acoso o intimidación', 'harassment'],
  ['Un insulto', 'harassment'],
  ['CONTENIDO VIOLENTO', 'violence'],
  ['Peligros para menores', 'sexual'],
  ['Mensaje abusivo', 'hate'],
  ['No me gusta', 'other'],
  ['', 'other'],
  [undefined, 'other'],
])('%j is filed as %s', (reason, id) => expect(reportReasonId(reason)).toBe(id));

test('a report needs an account, and repeats itself without counting twice', async () => {
  const target = { kind: 'comment', id: 'c1', parentId: 'v1' } as const;
  await expect(reportContent(target, 'Spam')).rejects.toThrow('report-login-required');
  expect(backend.project.calls.named('safetyAction')).toEqual([]);

  put({ 'publicaciones/v1/comments/c1': { userId: 'bo', text: '…' } });
  await enter('ana');
  await reportContent(target, 'Spam');
  await reportContent(target, 'Discurso de odio');
  expect(backend.project.calls.named('safetyAction')[0]?.data).toEqual({
    action: 'report',
    ...target,
    reason: 'spam',
    description: '',
  });
  expect(stored('reports/publicaciones_v1_comments_c1_ana')).toMatchObject({ reason: 'hate', reportedUserId: 'bo' });
});
