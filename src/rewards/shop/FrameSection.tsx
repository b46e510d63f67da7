/*
 * Lists the premium frames as shop cards, each with the level it needs, its price and a button
 * that depends on what the user wears, owns and has reached. All of that is derived from the state
 * passed in; a press hands the frame to `buyFrame` or `equipFrame`.
 */
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { Art } from '../kit/Art';
import type { CardButtonProps } from '../kit/CardButton';
import { Pill } from '../kit/Pill';
import { FRAME_LEVELS, FRAMES, frameName } from '../profileFrames';
import type { RewardState } from '../rewardState';
import { ShopCard, ShopSection } from './ShopSection';
import { buyFrame, equipFrame, SHOP_FRAMES, type ShopFrame } from './shopFrames';

function buttonOf(frame: ShopFrame, { level, frames, equippedFrame }: RewardState): CardButtonProps {
  if (equippedFrame === frame.id) return { text: uiText('Equipado'), tone: 'green' };
  const needed = FRAME_LEVELS[frame.id];
  // Reaching the level exactly is enough: for a frame that needs 20, level 20 gets the brand tone
  // and level 19 the grey one.
  const tone = level >= needed ? 'brand' : 'grey';
  // Ownership goes before the level, so an owned frame below its level keeps "Usar" and merely
  // turns grey.
  if (frames.includes(frame.id)) return { text: uiText('Usar'), tone, onPress: () => equipFrame(frame) };
  const text = level >= needed ? uiText('Comprar') : uiText('Nivel {{value0}}', { value0: needed });
  // The handler is set below the level too, and `buyFrame` receives the level that the button was
  // drawn with.
  return { text, tone, onPress: () => buyFrame(frame, level) };
}

export function FrameSection({ state }: { state: RewardState }) {
  useUiLanguage();
  const { tablet } = useAppLayout();
  return (
    <ShopSection
      icon="sparkles-outline"
      title="Marcos Premium"
      subtitle="Dale estilo único a tu perfil."
      coins={state.coins}
      balanceIcon="wallet-outline"
    >
      {SHOP_FRAMES.map((frame) => (
        <ShopCard
          key={frame.id}
          name={frameName(frame.id)}
          rarity="Épico"
          price={frame.price}
          shine={frame.colors.ink}
          button={buttonOf(frame, state)}
        >
          <Pill {...frame.colors} text={uiText('Nivel{{value0}}', { value0: FRAME_LEVELS[frame.id] })} />
          <Art source={FRAMES[frame.id]} size={tablet ? 108 : 76} />
        </ShopCard>
      ))}
    </ShopSection>
  );
}
