/*
 * Offers the loot boxes as shop cards, each with a looping animation and a button that opens the
 * box. It takes just the balance and not the whole reward state, because no button here depends on
 * what the user owns. The pressed entry goes to `openBox` as it is.
 */
import common from '@assets/rewards/animations/box-common.json';
import epic from '@assets/rewards/animations/box-epic.json';
import legendary from '@assets/rewards/animations/box-legendary.json';
import rare from '@assets/rewards/animations/box-rare.json';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { AnimationView } from '@/platform/animation/AnimationView';
import { useMotionAllowed } from '@/shell/brand/useMotionAllowed';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { openBox } from './openBox';
import { ShopCard, ShopSection } from './ShopSection';

/**
 * The price on the card and the one handed to `openBox` come from the same entry, so they can't
 * differ. `as const` keeps each id a literal such as 'common' where it would otherwise widen to
 * `string`.
 */
const LOOT_BOXES = [
  { id: 'common', name: 'Común', price: 100, animation: common, shine: '#2FCF8F' },
  { id: 'rare', name: 'Rara', price: 500, animation: rare, shine: '#3D9BFF' },
  { id: 'epic', name: 'Épica', price: 1500, animation: epic, shine: '#9257FF' },
  { id: 'legendary', name: 'Legendaria', price: 5000, animation: legendary, shine: '#FFB81F' },
] as const;

export function LootBoxSection({ coins }: { coins: number }) {
  useUiLanguage();
  const { tablet } = useAppLayout();
  // One answer for all the boxes. When motion isn't allowed the animations are still rendered, but
  // are told not to play.
  const playing = useMotionAllowed();
  return (
    <ShopSection icon="gift-outline" title="Cajas Sorpresa" subtitle="Obtén marcos, insignias y monedas." coins={coins}>
      {LOOT_BOXES.map((box) => (
        <ShopCard
          key={box.id}
          name={uiText(box.name)}
          price={box.price}
          shine={box.shine}
          // The button doesn't wait for the opening: every press opens a box.
          button={{ text: uiText('Abrir'), onPress: () => void openBox(box) }}
        >
          <AnimationView source={box.animation} size={tablet ? 104 : 72} loop playing={playing} />
        </ShopCard>
      ))}
    </ShopSection>
  );
}
