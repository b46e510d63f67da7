import { textsOf } from '@/records/fields';
import type { UserFields } from '@/records/user';

/** Both experience bars measure against this, whatever the level. */
export const MAX_XP = 6000;

export const BADGE_SLOTS = ['equippedBadge', 'equippedBadge2', 'equippedBadge3'] as const;

export type RewardState = ReturnType<typeof rewardState>;

/** Unlike `numberOf` it refuses digits in a text: they are no balance, and an increment would wipe them out. */
const amountOf = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : 0);
const idOf = (value: unknown) => (typeof value === 'string' ? value : '');

/** What a user has earned and bought. A new record has none of these fields. */
export function rewardState(record: UserFields | null | undefined) {
  const user = record ?? {};
  return {
    coins: amountOf(user.coins),
    xp: amountOf(user.xp),
    level: amountOf(user.level) || 1,
    streak: amountOf(user.dailyStreak) || 1,
    frames: textsOf(user.unlockedFrames),
    equippedFrame: idOf(user.equippedFrame),
    badges: textsOf(user.unlockedBadges),
    /** In the order of `BADGE_SLOTS`; a free one is "". */
    slots: BADGE_SLOTS.map((slot) => idOf(user[slot])),
    openedLegendaryBoxes: amountOf(user.openedLegendaryBoxes),
  };
}

/** The balance after paying. Fails with "NOT_ENOUGH_COINS". */
export function balanceAfter({ coins }: RewardState, price: number): number {
  if (coins < price) throw new Error('NOT_ENOUGH_COINS');
  return coins - price;
}
