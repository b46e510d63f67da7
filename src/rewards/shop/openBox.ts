import { asWritten, uiText } from '@/i18n/uiText';
import { countOf, fieldsOf, listOf, textOf } from '@/records/fields';
import { withRequestId } from '@/services/data/serverFunction';
import { changeMyRecord } from '@/services/people/changeMyRecord';
import { requireSameUser } from '@/services/session';
import { auth } from '@/shell/backend/firebase';
import { showAlert } from '@/shell/dialogs/showAlert';
import { formatCoins } from '../formatCoins';
import { balanceAfter, rewardState } from '../rewardState';
import { type BoxId, drawLoot, type Loot } from './lootRewards';
import { type FailureMessages, showShopFailure } from './showShopFailure';

export interface LootBox {
  id: BoxId;
  name: string;
  price: number;
}

/** So many openings the user's record remembers. A retry looks for its own there first, so that nobody pays twice. */
const KEPT_OPENINGS = 10;

const FAILURES: FailureMessages = {
  signedOut: 'Necesitas iniciar sesión para abrir cajas.',
  tooExpensive: 'No tienes suficientes monedas para abrir esta caja.',
  other: 'No se pudo abrir la caja. Inténtalo de nuevo.',
};

let lastOpening = Promise.resolve();

/**
 * Opens one box and tells what was in it. Quick presses wait for each other: side by side their transactions would
 * collide until some gave up.
 */
export function openBox(box: LootBox): Promise<void> {
  const uid = auth.currentUser?.uid;
  lastOpening = lastOpening.then(async () => {
    try {
      if (uid) requireSameUser(uid);
      const loot = await payAndDraw({ id: box.id, price: box.price });
      // "Caja Rara" and the others are phrases.
      showAlert(`Caja ${box.name}`, asWritten(lootMessage(loot)));
    } catch (error) {
      showShopFailure('OPEN BOX', error, FAILURES);
    }
  });
  return lastOpening;
}

/**
 * The record keeps the latest openings. So a run whose answer was lost finds its own loot and pays nothing more, and
 * after a failure so does the next press.
 */
const payAndDraw = withRequestId<Omit<LootBox, 'name'>, Loot>(({ requestId, id, price }) =>
  changeMyRecord((me, write) => {
    const openings = listOf(me.recentBoxOpenings).map(fieldsOf);
    const done = openings.find((opening) => opening.id === requestId);
    if (done) return { name: textOf(done.name), coins: countOf(done.coins) };

    const state = rewardState(me);
    const balance = balanceAfter(state, price);
    const { loot, changes } = drawLoot(id, state, Math.random);
    const recentBoxOpenings = [...openings, { id: requestId, ...loot }].slice(-KEPT_OPENINGS);
    write({ ...changes, coins: balance + loot.coins, recentBoxOpenings });
    return loot;
  }),
);

function lootMessage({ name, coins }: Loot): string {
  if (!name) return uiText('🎉 Ganaste {{value0}} monedas.', { value0: formatCoins(coins) });
  if (coins === 0) return uiText('🎉 Desbloqueaste {{value0}}.', { value0: uiText(name) });
  const values = { value0: uiText(name), value1: formatCoins(coins) };
  return uiText('🔄 Ya tenías {{value0}}.\nRecibiste {{value1}} monedas de compensación.', values);
}
