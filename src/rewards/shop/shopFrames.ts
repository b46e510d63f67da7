import { arrayUnion } from 'firebase/firestore';
import { uiText } from '@/i18n/uiText';
import { changeMyRecord } from '@/services/people/changeMyRecord';
import { showAlert } from '@/shell/dialogs/showAlert';
import { FRAME_LEVELS, frameName } from '../profileFrames';
import { balanceAfter, rewardState } from '../rewardState';
import { wearFrame } from '../wearFrame';
import { type FailureMessages, PURCHASE_FAILED, showShopFailure } from './showShopFailure';

export const SHOP_FRAMES = [
  { id: 'cat', price: 500, colors: { fill: '#F3E8FF', ink: '#6D28FF' } },
  { id: 'deer', price: 1000, colors: { fill: '#DBEAFE', ink: '#1D4ED8' } },
  { id: 'dragon', price: 2000, colors: { fill: '#FCE7F3', ink: '#BE185D' } },
] as const;

export type ShopFrame = (typeof SHOP_FRAMES)[number];

const PURCHASE_FAILURES: FailureMessages = {
  signedOut: 'Necesitas iniciar sesión para comprar marcos.',
  tooExpensive: 'No tienes suficientes monedas para comprar este marco.',
  other: PURCHASE_FAILED,
};

/** Charges for the frame unless the user owns it, equips it, and tells how it went. `level` is the user's. */
export async function buyFrame({ id, price }: ShopFrame, level: number): Promise<void> {
  const needed = FRAME_LEVELS[id];
  if (level < needed) {
    const message = uiText('Necesitas llegar al nivel {{value0}} para comprar este marco.', { value0: needed });
    showAlert('Nivel insuficiente', message);
    return;
  }
  try {
    await changeMyRecord((me, write) => {
      const state = rewardState(me);
      const isNew = !state.frames.includes(id);
      write({ equippedFrame: id, ...(isNew && { coins: balanceAfter(state, price), unlockedFrames: arrayUnion(id) }) });
    });
    showAlert('Marco desbloqueado', uiText('{{value0}} fue comprado y equipado.', { value0: frameName(id) }));
  } catch (error) {
    showShopFailure('BUY FRAME', error, PURCHASE_FAILURES);
  }
}

/** An owned frame needs no level: it may have come out of a box. */
export async function equipFrame({ id }: ShopFrame): Promise<void> {
  try {
    await wearFrame(id);
    showAlert('Marco equipado', uiText('Ahora estás usando {{value0}}.', { value0: frameName(id) }));
  } catch (error) {
    showShopFailure('EQUIP FRAME', error, { other: 'No se pudo equipar este marco.' });
  }
}
