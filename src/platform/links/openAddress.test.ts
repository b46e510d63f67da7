// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { openAddress } from './openAddress.web';

const MAIL = 'mailto:soporte@korvex.example';

test('a mail program is started beside the page, and a website that takes the mail gets a tab', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  await openAddress(MAIL);
  const frame = document.querySelector('iframe');
  const load = (content: Document | null) => {
    Object.defineProperty(frame, 'contentDocument', { value: content, configurable: true });
    frame?.dispatchEvent(new Event('load'));
  };
  // Some browsers report the empty document that the frame begins with.
  load(document);
  expect(open).not.toHaveBeenCalled();

  // Another site's document can't be read.
  load(null);
  await openAddress(MAIL);
  expect(open.mock.calls.map(([address]) => address)).toEqual([MAIL, MAIL]);
  expect(document.querySelector('iframe')).toBeNull();
});
