import diamond from '@assets/rewards/badges/diamond.png';
import imperial from '@assets/rewards/badges/imperial.png';
import supreme from '@assets/rewards/badges/supreme.png';
import verified from '@assets/rewards/badges/verified.png';
import { uiText } from '@/i18n/uiText';
import { changeMyRecord } from '@/services/people/changeMyRecord';
import { showAlert } from '@/shell/dialogs/showAlert';
import { BADGE_SLOTS, balanceAfter, type RewardState, rewardState } from '../rewardState';
import { type FailureMessages, PURCHASE_FAILED, showShopFailure } from './showShopFailure';

export const SHOP_BADGES = [
  { id: 'verified', name: 'Verificación', price: 5000, image: verified },
  { id: 'elite', name: 'Élite', price: 10_000, image: imperial },
  { id: 'legendary', name: 'Legendario', price: 15_000, image: supreme },
  { id: 'diamond', name: 'Diamante', price: 20_000, image: diamond },
] as const;

export type ShopBadge = (typeof SHOP_BADGES)[number];

const SLOTS_TAKEN = 'Solo puedes equipar 3 insignias.';
const PURCHASE_FAILURES: FailureMessages = {
  signedOut: 'Necesitas iniciar sesión para comprar insignias.',
  tooExpensive: 'No tienes suficientes monedas para comprar esta insignia.',
  other: PURCHASE_FAILED,
};

/** The change that equips the badge: none if it is equipped already, undefined without a free slot. No slot is replaced. */
function intoSlot({ slots }: RewardState, id: string) {
  if (slots.includes(id)) return {};
  const free = BADGE_SLOTS[slots.indexOf('')];
  return free && { [free]: id };
}

/** Charges for the badge unless the user owns it, equips it if there is room, and tells how it went. */
export async function buyBadge({ id, name, price }: ShopBadge): Promise<void> {
  try {
    const isEquipped = await changeMyRecord((me, write) => {
      const state = rewardState(me);
      const slot = intoSlot(state, id);
      const isNew = !state.badges.includes(id);
      write({ ...slot, ...(isNew && { coins: balanceAfter(state, price), unlockedBadges: [...state.badges, id] }) });
      return slot !== undefined;
    });
    showAlert(
      'Insignia desbloqueada',
      isEquipped ? uiText('{{value0}} fue comprada y equipada.', { value0: uiText(name) }) : SLOTS_TAKEN,
    );
  } catch (error) {
    showShopFailure('BUY BADGE', error, PURCHASE_FAILURES);
  }
}

/** Puts an owned badge into the first free slot, and tells how it went. */
export async function equipBadge({ id, name }: ShopBadge): Promise<void> {
  try {
    const isEquipped = await changeMyRecord((me, write) => {
      const slot = intoSlot(rewardState(me), id);
      if (slot) write(slot);
      return slot !== undefined;
    });
    if (isEquipped) showAlert('Insignia equipada', uiText('Ahora estás usando {{value0}}.', { value0: uiText(name) }));
    else showAlert('Límite alcanzado', SLOTS_TAKEN);
  } catch (error) {
    showShopFailure('EQUIP BADGE', error, { other: 'No se pudo equipar esta insignia.' });
  }
}
