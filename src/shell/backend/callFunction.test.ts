import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { enter } from '@/testing/localBackend';
import { callFunction } from './callFunction';

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

test('an answer leaves the memory once it has been read', async () => {
  await enter('ana');
  const answers: WeakRef<object>[] = [];
  const { json } = Response.prototype;
  Response.prototype.json = async function read() {
    const answer = await json.call(this);
    answers.push(new WeakRef(answer));
    return answer;
  };

  for (const _ of [1, 2, 3]) await callFunction('sportsScores', { action: 'scores' }, 10_000);
  expect(answers).toHaveLength(3);
  const kept = () => {
    collectGarbage();
    return answers.filter((answer) => answer.deref()).length;
  };
  await expect.poll(kept).toBe(0);
});
