import type { RewardState } from '../rewardState';

export type BoxId = 'common' | 'rare' | 'epic' | 'legendary';

export type LootReward =
  | { type: 'coins'; amount: number }
  /** Whoever owns it already gets `compensation` coins instead. */
  | { type: 'frame' | 'badge'; id: string; name: string; compensation: number };

type Weighted = LootReward & { chance: number };
type RewardTable = readonly [Weighted, ...Weighted[]];

/** Gives a number from 0 up to, but not including, 1. */
type Random = () => number;

const ELITE = { type: 'badge', id: 'elite', name: 'Insignia Élite', compensation: 2000 } as const;
const LEGENDARY = { type: 'badge', id: 'legendary', name: 'Insignia Legendario', compensation: 3000 } as const;
const DIAMOND = { type: 'badge', id: 'diamond', name: 'Insignia Diamante', compensation: 5000 } as const;

/** The chances of each box add up to 100. */
export const LOOT_BOX_REWARDS: Readonly<Record<BoxId, RewardTable>> = {
  common: [
    { type: 'coins', amount: 50, chance: 50 },
    { type: 'coins', amount: 100, chance: 30 },
    { type: 'frame', id: 'cat', name: 'Marco Cat', compensation: 250, chance: 15 },
    { type: 'coins', amount: 200, chance: 5 },
  ],
  rare: [
    { type: 'coins', amount: 250, chance: 40 },
    { type: 'coins', amount: 500, chance: 35 },
    { type: 'frame', id: 'deer', name: 'Marco Deer', compensation: 500, chance: 20 },
    { type: 'coins', amount: 1000, chance: 5 },
  ],
  epic: [
    { type: 'coins', amount: 1000, chance: 40 },
    { type: 'frame', id: 'dragon', name: 'Marco Dragon', compensation: 1000, chance: 30 },
    { type: 'badge', id: 'verified', name: 'Insignia Verificación', compensation: 1000, chance: 20 },
    { ...ELITE, chance: 10 },
  ],
  legendary: [
    { type: 'coins', amount: 3000, chance: 35 },
    { ...ELITE, chance: 25 },
    { ...LEGENDARY, chance: 20 },
    { ...DIAMOND, chance: 15 },
    { type: 'coins', amount: 10_000, chance: 5 },
  ],
};

const LEGENDARY_PITY_BADGES = [ELITE, LEGENDARY, DIAMOND];
/** After this many legendary boxes without a new badge, the next one gives one. */
const PITY_AFTER = 10;

/** A draw exactly on the border between two rewards belongs to the earlier one. */
export function pickReward(table: RewardTable, random: Random): LootReward {
  const draw = random() * table.reduce((total, { chance }) => total + chance, 0);
  let sum = 0;
  for (const reward of table) {
    sum += reward.chance;
    if (draw <= sum) return reward;
  }
  return table[0];
}

/** Any of the legendary box's badges that the user lacks, each as likely as the others. */
export function getGuaranteedLegendaryBadge(owned: readonly string[], random: Random): LootReward | undefined {
  const missing = LEGENDARY_PITY_BADGES.filter(({ id }) => !owned.includes(id));
  return missing[Math.floor(random() * missing.length)];
}

/** What a box gave: coins alone, a new frame or badge by its `name`, or coins in place of the named one. */
export interface Loot {
  name: string;
  coins: number;
}

/** Draws from the box. Gives the loot, and the fields of the user's record that change besides the balance. */
export function drawLoot(box: BoxId, { frames, badges, openedLegendaryBoxes }: RewardState, random: Random) {
  const isPityDue = box === 'legendary' && openedLegendaryBoxes >= PITY_AFTER;
  const guaranteed = isPityDue ? getGuaranteedLegendaryBadge(badges, random) : undefined;
  const reward = guaranteed ?? pickReward(LOOT_BOX_REWARDS[box], random);

  const newFrames = reward.type === 'frame' && !frames.includes(reward.id) ? [reward.id] : [];
  const newBadges = reward.type === 'badge' && !badges.includes(reward.id) ? [reward.id] : [];
  const isNew = newFrames.length + newBadges.length > 0;
  const loot: Loot =
    reward.type === 'coins'
      ? { name: '', coins: reward.amount }
      : { name: reward.name, coins: isNew ? 0 : reward.compensation };
  const afterLegendary = newBadges.length > 0 ? 0 : openedLegendaryBoxes + 1;
  return {
    loot,
    changes: {
      unlockedFrames: [...frames, ...newFrames],
      unlockedBadges: [...badges, ...newBadges],
      openedLegendaryBoxes: box === 'legendary' ? afterLegendary : openedLegendaryBoxes,
    },
  };
}
