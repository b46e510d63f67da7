/*
 * Checks the loot boxes with a fixed random number in place of chance, so that each draw has one
 * known result. The tests go from the parts to the whole: the limits between rewards, the share of
 * each reward, the choice of the guaranteed badge, and last `drawLoot`, which also considers what
 * the user owns and how many legendary boxes were opened.
 */
import { expect, test } from 'vitest';
import type { Fields } from '@/records/fields';
import { rewardState } from '../rewardState';
import { type BoxId, drawLoot, getGuaranteedLegendaryBadge, LOOT_BOX_REWARDS, pickReward } from './lootRewards';

/**
 * Who owns these has no badge left for the guarantee to give. `verified` isn't one of them.
 */
const ALL = ['elite', 'legendary', 'diamond'];

/**
 * Reduces a reward to one value for the tables: the amount for coins, the id for anything else.
 */
function drawn(box: BoxId, random: number) {
  const reward = pickReward(LOOT_BOX_REWARDS[box], () => random);
  return reward.type === 'coins' ? reward.amount : reward.id;
}

// A limit belongs to the reward before it: in the common box exactly 0.5 still gives 50 coins, and
// 0.5001 gives 100.
test.each<[BoxId, number, number | string]>([
  ['common', 0, 50],
  ['common', 0.5, 50],
  ['common', 0.5001, 100],
  ['common', 0.8001, 'cat'],
  ['common', 0.9999, 200],
  ['rare', 0.75, 500],
  ['legendary', 0.35, 3000],
])('a %s box with the random number %d gives %s', (box, random, reward) => {
  expect(drawn(box, random)).toBe(reward);
});

test.each<[BoxId, object]>([
  ['common', { 50: 50, 100: 30, cat: 15, 200: 5 }],
  ['rare', { 250: 40, 500: 35, deer: 20, 1000: 5 }],
  ['epic', { 1000: 40, dragon: 30, verified: 20, elite: 10 }],
  ['legendary', { 3000: 35, elite: 25, legendary: 20, diamond: 15, 10000: 5 }],
])('a hundred evenly spread draws from the %s box give %j', (box, expected) => {
  const counts: Record<string, number> = {};
  // Takes the middle of each hundredth, from 0.005 to 0.995, so no draw falls on a limit and each
  // count equals the reward's share in percent.
  for (let draw = 0.5; draw < 100; draw += 1) {
    const reward = drawn(box, draw / 100);
    counts[reward] = (counts[reward] ?? 0) + 1;
  }
  expect(counts).toEqual(expected);
});

// The missing badges share the chance equally. With three missing, 0.33 is in the first third and
// 0.34 in the second; with two, the limit is 0.5, which here belongs to the later badge.
test.each<[string[], number, string | undefined]>([
  [[], 0.33, 'Insignia Élite'],
  [['verified'], 0.34, 'Insignia Legendario'],
  [[], 0.99, 'Insignia Diamante'],
  [['legendary'], 0.49, 'Insignia Élite'],
  [['legendary'], 0.5, 'Insignia Diamante'],
  [ALL, 0, undefined],
])('who owns %j is guaranteed, with the random number %d, %s', (owned, random, name) => {
  expect(getGuaranteedLegendaryBadge(owned, () => random)).toEqual(name && expect.objectContaining({ name }));
});

// Each row ends with the expected name, coins and new count. With the random number 0 a legendary
// box would give 3000 coins, so a badge there proves the guarantee. Owned items turn into coins,
// 5000 for the diamond badge and 250 for the cat frame, and don't reset the count.
test.each<[string, BoxId, Fields, number, [name: string, coins: number, count: number]]>([
  ['the tenth legendary box is an ordinary one', 'legendary', { openedLegendaryBoxes: 9 }, 0, ['', 3000, 10]],
  ['the eleventh gives a badge', 'legendary', { openedLegendaryBoxes: 10 }, 0, ['Insignia Élite', 0, 0]],
  ['unless none is missing', 'legendary', { openedLegendaryBoxes: 10, unlockedBadges: ALL }, 0, ['', 3000, 11]],
  ['a lucky badge resets the count', 'legendary', { openedLegendaryBoxes: 4 }, 0.9, ['Insignia Diamante', 0, 0]],
  ['an owned badge does not', 'legendary', { unlockedBadges: ALL }, 0.9, ['Insignia Diamante', 5000, 1]],
  ['nor a badge of another box', 'epic', { openedLegendaryBoxes: 10 }, 0.8, ['Insignia Verificación', 0, 10]],
  ['an owned frame becomes coins', 'common', { unlockedFrames: ['cat'] }, 0.9, ['Marco Cat', 250, 0]],
])('%s', (_, box, user, random, expected) => {
  const { loot, changes } = drawLoot(box, rewardState(user), () => random);
  expect([loot.name, loot.coins, changes.openedLegendaryBoxes]).toEqual(expected);
});
