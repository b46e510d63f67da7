import { randomUUID } from 'node:crypto';
import { countOf } from '../../../src/records/fields.ts';
import { Refusal } from '../../errors.ts';
import { merge } from '../../firestore/commonWrites.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { choice, recordId } from '../../http/fields.ts';
import type { Context } from '../callable.ts';
import { type Outcome, oncePerRequest } from '../oncePerRequest.ts';
import { existing } from './decision.ts';
import type { Operation, Operations } from './operation.ts';

/** The ad network's published test unit for rewarded ads on Android. It earns nothing. */
const TEST_AD_UNIT = 'ca-app-pub-3940256099942544/5224354917';

const ADS_PER_PAYMENT = 5;
const COINS_PER_PAYMENT = 10;
const MOST_ADS_PER_DAY = 20;

/** The trial of rewarded ads. Wallet and sessions lie under the user's record, apart from real coins. */
export const rewardOperations: Operations = {
  rewardStatus: { allows: 'staff', run: (context) => ({ wallet: walletOf(countsOf(context).total) }) },

  rewardStart: once((context, data) => {
    choice(data, 'platform', ['android']);
    refuseBeyondDay(context);
    const sessionId = randomUUID();
    return {
      writes: [merge(sessionPath(context, sessionId), { status: 'started' })],
      answer: { sessionId, adUnitId: TEST_AD_UNIT },
    };
  }),

  /** Knows no deadline: the ad has been watched. The app keeps the receipt of one too many, and can send it another day. */
  rewardComplete: once((context, data) => {
    const { path, fields } = namedSession(context, data);
    const { total, today } = countsOf(context);
    if (fields.status === 'cancelled') throw new Refusal('FAILED_PRECONDITION', 'This ad was cancelled.');
    if (fields.status === 'completed') return { writes: [], answer: { wallet: walletOf(total) } };
    refuseBeyondDay(context);
    return {
      writes: [
        merge(path, { status: 'completed' }),
        merge(walletPath(context), { total: total + 1, day: currentDay(), ofDay: today + 1 }),
      ],
      answer: { wallet: walletOf(total + 1) },
    };
  }),

  rewardCancel: once((context, data) => {
    const { path, fields } = namedSession(context, data);
    return { writes: fields.status === 'started' ? [merge(path, { status: 'cancelled' })] : [], answer: {} };
  }),
};

function once(plan: (context: Context, data: JsonObject) => Outcome): Operation {
  return { allows: 'staff', run: (context, data) => oncePerRequest(context, data, () => plan(context, data)) };
}

function walletOf(completedAds: number) {
  return {
    balance: Math.floor(completedAds / ADS_PER_PAYMENT) * COINS_PER_PAYMENT,
    progress: completedAds % ADS_PER_PAYMENT,
  };
}

/** How many ads the caller has completed. */
function countsOf(context: Context): { total: number; today: number } {
  const { total, day, ofDay } = context.project.store.get(walletPath(context))?.fields ?? {};
  return { total: countOf(total), today: day === currentDay() ? countOf(ofDay) : 0 };
}

function refuseBeyondDay(context: Context): void {
  if (countsOf(context).today >= MOST_ADS_PER_DAY) throw new Refusal('RESOURCE_EXHAUSTED', 'No more test ads today.');
}

function currentDay(): string {
  return new Date().toISOString().slice(0, 10);
}

function namedSession(context: Context, data: JsonObject) {
  return existing(context.project.store.get(sessionPath(context, recordId(data, 'sessionId'))));
}

function walletPath({ caller }: Context): string {
  return `users/${caller.uid}/testRewards/wallet`;
}

function sessionPath({ caller }: Context, id: string): string {
  return `users/${caller.uid}/testRewardSessions/${id}`;
}
