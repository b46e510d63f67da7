// @vitest-environment happy-dom
import { runInNewContext } from 'node:vm';
import { expect, test, vi } from 'vitest';
import { commandScript, isFromPage, mayLoad } from './pageRules';

test.each([
  ['about:blank', true],
  ['https://videos.example/embed/1', true],
  [`${location.origin}/veskApi/v1/content/player`, true],
  ['http://videos.example/embed/1', false],
  ['intent://scan', false],
  ['javascript:alert(1)', false],
  ['file:///etc/hosts', false],
])('loading %s: %s', (address, allowed) => expect(mayLoad(address)).toBe(allowed));

const PAGE = 'https://api.example/player?id=1';

test.each([
  [PAGE, PAGE, true],
  ['https://api.example', PAGE, true],
  ['https://api.example', 'https://api.example/other', false],
  ['https://api.example/player?id=2', PAGE, false],
  ['https://ads.example', PAGE, false],
])('a message of %s while %s is shown: %s', (sender, shown, taken) => {
  expect(isFromPage(PAGE, sender, shown)).toBe(taken);
});

test('a command reaches the page as data, and a page without its function is left alone', () => {
  const argument = { text: '"); stolen(); ("' };
  const script = commandScript({ call: { name: 'obey', argument }, message: {} });
  const obey = vi.fn();
  expect(runInNewContext(script, { window: { obey } })).toBe(true);
  expect(obey).toHaveBeenCalledExactlyOnceWith(argument);
  expect(runInNewContext(script, { window: {} })).toBe(true);
});
