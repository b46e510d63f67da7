// @vitest-environment happy-dom
import type { TextInputKeyPressEvent } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { sendOnEnter } from './sendKey.web';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['Enter', {}, true],
  ['Shift and Enter', { shiftKey: true }, false],
  ['another key', { key: 'a' }, false],
  ['the Enter that accepts a composed word', { isComposing: true }, false],
  ['the same in Safari', { keyCode: 229 }, false],
  ['Enter where the main pointer is a finger', {}, false, { matches: false }],
])('%s', (_name, init, sends, pointer = { matches: true }) => {
  vi.stubGlobal('matchMedia', () => pointer);
  const key = new KeyboardEvent('keydown', { key: 'Enter', ...init });
  const [send, preventDefault] = [vi.fn(), vi.fn()];
  const event: unknown = { nativeEvent: key, preventDefault };
  sendOnEnter(send).onKeyPress?.(event as TextInputKeyPressEvent);
  expect([send.mock.calls.length, preventDefault.mock.calls.length]).toEqual(sends ? [1, 1] : [0, 0]);
});
