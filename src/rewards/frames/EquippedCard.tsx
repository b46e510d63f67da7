/*
 * Shows the user beside the frame they wear, with one button that equips whatever is selected
 * elsewhere on the screen. It keeps no state: the parent says which frame is worn and whether
 * another is picked, and `onEquip` does the saving. After a save the parent passes the new frame,
 * which changes the name, the level and the button together.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { CardButton } from '../kit/CardButton';
import { Pill } from '../kit/Pill';
import { ON_SKY_GOLD, ON_SKY_SOFT, SKY_TILE, StarryCard } from '../kit/StarryCard';
import { FRAME_LEVELS, type FrameId, frameName } from '../profileFrames';

/**
 * These names replace the one from `frameName` on this card alone; a frame without an entry falls
 * back to it.
 */
const DISPLAY_NAMES: Partial<Record<FrameId, string>> = { devil: 'Diablo Neon', unicorn: 'Unicornio' };
const EQUIPPED_FILL = '#047857';

interface EquippedCardProps {
  /**
   * Shown as it is, not looked up as a phrase, since it is the user's own name.
   */
  name: string;
  /**
   * The user's level. The level under the frame's name is another number, the one that the frame
   * requires.
   */
  level: number;
  frame: FrameId;
  /** Another frame is selected. */
  isChanging: boolean;
  /**
   * Given to the button in both states, so it must also cope with a press while nothing else is
   * selected.
   */
  onEquip: () => Promise<void>;
}

export function EquippedCard({ name, level, frame, isChanging, onEquip }: EquippedCardProps) {
  useUiLanguage();
  return (
    <StarryCard style={styles.card}>
      <View style={styles.person}>
        <AppText variant="title" weight="heavy" color="onFill" numberOfLines={2} centered>
          {name}
        </AppText>
        <Pill fill={SKY_TILE} ink={ON_SKY_GOLD} text={`${uiText('⭐ Nivel')} ${level}`} />
      </View>
      <View testID="equipped-frame" style={styles.frame}>
        <Pill fill={EQUIPPED_FILL} ink={ON_FILL} style={styles.chip} text={uiText('Equipado')} />
        <AppText variant="title" color="onFill" phrase={DISPLAY_NAMES[frame] ?? frameName(frame)} />
        <AppText variant="caption" phrase="Nivel" style={styles.soft}>{` ${FRAME_LEVELS[frame]}`}</AppText>
        <AppText variant="caption" weight="bold" phrase="👑 Marco Épico" style={styles.rarity} />
        <CardButton
          text={uiText(isChanging ? 'Cambiar marco' : 'Equipado')}
          tone={isChanging ? 'brand' : 'grey'}
          onPress={onEquip}
        />
      </View>
    </StarryCard>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  person: { flex: 1, alignItems: 'center', gap: 8 },
  frame: { flex: 1.1, gap: 2, padding: 12, borderRadius: 18, backgroundColor: SKY_TILE },
  chip: { alignSelf: 'flex-start', marginBottom: 2 },
  soft: { color: ON_SKY_SOFT },
  rarity: { marginBottom: 8, color: ON_SKY_GOLD },
});
