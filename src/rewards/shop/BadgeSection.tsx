/*
 * Lists the premium badges as shop cards, each with a button that fits what the user has. The
 * state comes from the caller and isn't changed here: a press starts `buyBadge` or `equipBadge`,
 * which work on the stored record, and the button changes once a new state is passed in.
 */
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { Art } from '../kit/Art';
import type { CardButtonProps } from '../kit/CardButton';
import type { RewardState } from '../rewardState';
import { buyBadge, equipBadge, SHOP_BADGES, type ShopBadge } from './badges';
import { ShopCard, ShopSection } from './ShopSection';

/**
 * Keyed by badge id, so a new entry in `SHOP_BADGES` needs a colour here too.
 */
const SHINES = { verified: '#38B0FF', elite: '#9257FF', legendary: '#FF8A2E', diamond: '#3DE0FF' };

function buttonOf(badge: ShopBadge, { badges, slots }: RewardState): CardButtonProps {
  // Slots are checked before ownership, since an equipped badge that is also owned would otherwise
  // offer "Usar". It gets no `onPress`, so this card can't take it off.
  if (slots.includes(badge.id)) return { text: uiText('Equipado'), tone: 'green' };
  if (badges.includes(badge.id)) return { text: uiText('Usar'), tone: 'blue', onPress: () => equipBadge(badge) };
  return { text: uiText('Comprar'), onPress: () => buyBadge(badge) };
}

export function BadgeSection({ state }: { state: RewardState }) {
  useUiLanguage();
  const { tablet } = useAppLayout();
  return (
    <ShopSection
      icon="shield-checkmark-outline"
      title="Insignias Premium"
      subtitle="Demuestra tu estatus con insignias únicas."
      coins={state.coins}
    >
      {SHOP_BADGES.map((badge) => (
        <ShopCard
          key={badge.id}
          name={uiText(badge.name)}
          price={badge.price}
          shine={SHINES[badge.id]}
          button={buttonOf(badge, state)}
        >
          <Art source={badge.image} size={tablet ? 80 : 56} />
        </ShopCard>
      ))}
    </ShopSection>
  );
}
