// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { auth, enter } from '@/testing/localBackend';
// It announces the changes of the user.
import '@/services/session';
import { chooseFiles, chosenFiles } from './browserFiles';

/** Opens the chooser, and answers it as the user would: with files, or without any to cancel. */
async function choose(...names: string[]): Promise<string[]> {
  const choosing = chooseFiles('image/*', { multiple: true });
  const input = document.querySelector('input');
  const files = names.map((name) => new File([name], name, { lastModified: 1 }));
  Object.defineProperty(input, 'files', { value: files });
  input?.dispatchEvent(new Event(files.length > 0 ? 'change' : 'cancel'));
  return (await choosing).map(({ file }) => file.name);
}

const listed = () => chosenFiles().map(({ file }) => file.name);

afterEach(() => vi.restoreAllMocks());

test('the input is in the page, unseen, only while its chooser is open', async () => {
  const click = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    expect(this.isConnected && this.hidden).toBe(true);
  });
  expect(await choose('a.png')).toEqual(['a.png']);
  expect(await choose()).toEqual([]);
  expect(click).toHaveBeenCalledTimes(2);
  expect(document.querySelector('input')).toBeNull();
});

test('the latest files come first, and the next user sees none of them', async () => {
  await enter('ana');
  await choose('a.png', 'b.png');
  await choose('c.png', 'a.png');
  expect(listed()).toEqual(['c.png', 'a.png', 'b.png']);
  await enter('bo');
  expect(listed()).toEqual([]);
  await choose('d.png');
  await auth.signOut();
  expect(listed()).toEqual([]);
});

test("an iPhone's files get the types that the browser doesn't know", async () => {
  await choose('IMG_1.HEIC', 'IMG_2.MOV', 'notes');
  expect(chosenFiles().map(({ file }) => file.type)).toEqual(['image/heic', 'video/quicktime', '']);
});
