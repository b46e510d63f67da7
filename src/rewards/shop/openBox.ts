import { asWritten, uiText } from '@/i18n/uiText';
import { newUuid } from '@/platform/device/uuid';
import { countOf, fieldsOf, listOf, textOf } from '@/records/fields';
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

/** A run is repeated within seconds, so only other devices can push its entry out meanwhile. */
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
      const loot = await payAndDraw(box);
      showAlert(asWritten(`Caja ${box.name}`), asWritten(lootMessage(loot)));
    } catch (error) {
      showShopFailure('OPEN BOX', error, FAILURES);
    }
  });
  return lastOpening;
}

/** The record keeps the latest openings, so that a run whose answer was lost finds its own loot and pays nothing more. */
function payAndDraw(box: LootBox): Promise<Loot> {
  const id = newUuid();
  return changeMyRecord((me, write) => {
    const openings = listOf(me.recentBoxOpenings).map(fieldsOf);
    const done = openings.find((opening) => opening.id === id);
    if (done) return { name: textOf(done.name), coins: countOf(done.coins) };

    const state = rewardState(me);
    const balance = balanceAfter(state, box.price);
    const { loot, changes } = drawLoot(box.id, state, Math.random);
    const recentBoxOpenings = [...openings, { id, ...loot }].slice(-KEPT_OPENINGS);
    write({ ...changes, coins: balance + loot.coins, recentBoxOpenings });
    return loot;
  });
}

function lootMessage({ name, coins }: Loot): string {
  if (!name) return uiText('🎉 Ganaste {{value0}} monedas.', { value0: formatCoins(coins) });
  if (coins === 0) return `🎉 Desbloqueaste ${name}.`;
  const values = { value0: name, value1: formatCoins(coins) };
  return uiText('🔄 Ya tenías {{value0}}.\nRecibiste {{value1}} monedas de compensación.', values);
}
