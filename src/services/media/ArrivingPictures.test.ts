import { expect, test } from 'vitest';
import { auth, enter } from '@/testing/localBackend';
import { ArrivingPictures } from './ArrivingPictures';

/** A page whose user has chosen pictures that are still being read. */
function page() {
  const arriving = new ArrivingPictures();
  const shown: string[] = [];
  const choose = () => {
    const { promise, resolve, reject } = Promise.withResolvers<string>();
    const choice = arriving.choose({
      pick(onChosen) {
        onChosen();
        return promise;
      },
      take: (picture) => shown.push(picture),
      fail: () => shown.push('told of a failure'),
    });
    return { resolve, reject, choice };
  };
  return { arriving, shown, choose };
}

test('the last choice stays, though it is there first', async () => {
  const { arriving, shown, choose } = page();
  const [first, second] = [choose(), choose()];
  second.resolve('small');
  first.resolve('large');
  const isSent = arriving.haveArrived();
  expect(arriving.get()).toBe(true);
  expect(await isSent).toBe(true);
  expect(shown).toEqual(['large', 'small']);
  expect(arriving.get()).toBe(false);
});

test.each([
  ['takes what it is about to send', true, ['photo']],
  ['takes nothing else', false, []],
])('a page that was left %s', async (_, isSending, expected) => {
  const { arriving, shown, choose } = page();
  const { resolve, choice } = choose();
  if (isSending) void arriving.haveArrived();
  arriving.isPageOpen = false;
  resolve('photo');
  await choice;
  expect(shown).toEqual(expected);
});

test('nothing is sent without a picture that could not be read, nor by the next user', async () => {
  const { arriving, shown, choose } = page();
  const broken = choose();
  const isSent = arriving.haveArrived();
  broken.reject(new Error('unreadable'));
  expect(await isSent).toBe(false);
  expect(shown).toEqual(['told of a failure']);

  await enter('ana');
  const photo = choose();
  const isSentByAna = arriving.haveArrived();
  await auth.signOut();
  photo.resolve('photo');
  expect(await isSentByAna).toBe(false);
});

test('a chooser that was closed without a word keeps nothing waiting', async () => {
  const { arriving } = page();
  void arriving.choose({ pick: () => new Promise(() => undefined), take: () => undefined, fail: () => undefined });
  expect(await arriving.haveArrived()).toBe(true);
});
