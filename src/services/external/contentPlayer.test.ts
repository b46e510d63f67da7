/*
 * Tests how messages of the player page are read, which video follows the current one and when it
 * may follow by itself, and that a preserved return to the home screen is used up by one reading.
 * The functions are called directly, without a player or a server.
 */
import { expect, test } from 'vitest';
import { consumePreservedHomeReturn, preserveHomeOnReturn } from '../content/homeReturn';
import { canAdvanceYouTube, nextYouTubeVideo, parseContentPlayerEvent } from './contentPlayer';

/**
 * Exactly eleven characters follow the prefix, as a YouTube id needs.
 */
const id = 'youtube:abcdefghij_';

// The "twitch:1" row matches the current id and is refused for its provider alone. The 300 added
// letters push the message over the length limit although its event is valid.
test.each([
  [{ id, type: 'ended' }, id, 'ended'],
  [{ id, type: 'autoplayBlocked' }, id, 'autoplayBlocked'],
  [{ id, type: 'started' }, id, null],
  [{ id: 'youtube:other', type: 'ended' }, id, null],
  [{ id: 'twitch:1', type: 'ended' }, 'twitch:1', null],
  [{ id, type: 'ended', more: 'x'.repeat(300) }, id, null],
  [null, id, null],
])('the page says %j while %s plays: %j', (event, current, answer) => {
  expect(parseContentPlayerEvent(JSON.stringify(event), current)).toBe(answer);
});

test('words that are no JSON say nothing', () => {
  expect(parseContentPlayerEvent('{', id)).toBeNull();
  // The same event passes as JSON text, but an object that wasn't serialized is refused.
  expect(parseContentPlayerEvent({ id, type: 'ended' }, id)).toBeNull();
});

test('the next video is the first of the queue that can follow', () => {
  const video = (sign: string) => ({ id: `youtube:${sign.repeat(11)}`, source: 'youtube' });
  const short = { id: 'youtube:short', source: 'youtube' };
  // "a" is playing, "b" was played, "c" is live and "short" lacks the eleven characters, so "d" is
  // the first left.
  const queue = [video('a'), video('b'), { ...video('c'), isLive: true }, short, video('d'), video('e')];
  const played = new Set([video('b').id]);
  expect(nextYouTubeVideo(queue, video('a').id, played)).toEqual(video('d'));
  expect(nextYouTubeVideo([video('a')], video('a').id, played)).toBeNull();
});

test('it follows by itself only while somebody watches', () => {
  const watching = { enabled: true, focused: true, active: true, visible: true, live: false };
  expect(canAdvanceYouTube(watching)).toBe(true);
  // Each change breaks just one condition, which shows that none of them can be made up for by the
  // others.
  for (const change of [
    { enabled: false },
    { focused: false },
    { active: false },
    { visible: false },
    { live: true },
  ]) {
    expect(canAdvanceYouTube({ ...watching, ...change })).toBe(false);
  }
});

test('the home screen is kept for one return', () => {
  preserveHomeOnReturn();
  expect([consumePreservedHomeReturn(), consumePreservedHomeReturn()]).toEqual([true, false]);
});
