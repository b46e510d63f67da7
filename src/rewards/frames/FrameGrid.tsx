/*
 * Lays out every frame as a radio group in which unlocked frames can be picked. Three facts are
 * worked out for each card and can overlap: locked by level, equipped, and selected. Selection
 * colours the background, while equipping colours the border and adds a mark, so one card can show
 * both. A tap only reports the id to the parent, which holds the selection; nothing is saved here.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { Art } from '../kit/Art';
import { useCardStyle } from '../kit/Card';
import { FRAME_IDS, FRAME_LEVELS, FRAMES, type FrameId, frameName } from '../profileFrames';

/**
 * The background of the picked card in each theme. It comes after the shared card style in the
 * style list, so it overrides that background.
 */
const SELECTED = { light: '#F5F3FF', dark: '#2E1065' };

interface FrameGridProps {
  currentLevel: number;
  /**
   * The frame that is saved for the user. It differs from `selectedFrame` from the moment another
   * card is picked until that one is saved.
   */
  equippedFrame: FrameId;
  selectedFrame: FrameId;
  onSelectFrame: (frame: FrameId) => void;
}

export function FrameGrid({ currentLevel, equippedFrame, selectedFrame, onSelectFrame }: FrameGridProps) {
  const t = useKeyedText();
  const { theme, isDark } = useTheme();
  const card = useCardStyle();
  return (
    <View role="radiogroup" aria-label={t('frames')} style={styles.grid}>
      {FRAME_IDS.map((id) => {
        // The required level itself is enough: a frame for level 10 opens at 10 and stays closed
        // at 9.
        const isUnlocked = currentLevel >= FRAME_LEVELS[id];
        const isEquipped = id === equippedFrame;
        // Used both in the spoken label and as the visible caption, so the two can't drift apart.
        const level = `${t('level')} ${FRAME_LEVELS[id]}`;
        return (
          <Tap
            key={id}
            role="radio"
            aria-checked={id === selectedFrame}
            label={`${frameName(id)} ${level}${isEquipped ? `, ${uiText('Equipado')}` : ''}`}
            disabled={!isUnlocked}
            onPress={() => onSelectFrame(id)}
            style={[
              card,
              styles.card,
              id === selectedFrame && { backgroundColor: isDark ? SELECTED.dark : SELECTED.light },
              isEquipped && { borderColor: theme.primary },
            ]}
          >
            <Art source={FRAMES[id]} size={80} />
            <AppText variant="callout" weight="bold" style={styles.name}>
              {frameName(id)}
            </AppText>
            <AppText variant="caption" weight="semibold" color={isUnlocked ? 'successText' : 'secondaryText'}>
              {level}
            </AppText>
            {!isUnlocked && <Mark icon="lock-closed" kind="locked" />}
            {isEquipped && <Mark icon="checkmark-sharp" kind="equipped" />}
          </Tap>
        );
      })}
    </View>
  );
}

/** Each kind has a corner of its own: a new user's frame is both equipped and locked. */
function Mark({ icon, kind }: { icon: IconName; kind: 'locked' | 'equipped' }) {
  // `kind` is also the key of the style that gives the corner and colour, so a new kind needs an
  // entry of the same name in `styles`.
  return (
    <View style={[styles.mark, styles[kind]]}>
      <Icon name={icon} size={12} color={ON_FILL} />
    </View>
  );
}

/**
 * A basis of 30% puts three cards in a row: at a width of 360 they take 324 plus two gaps of 8,
 * and a fourth would not fit. Growing fills the rest. Every card has the 2-point border, so
 * equipping changes its colour without moving anything.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { flexGrow: 1, flexBasis: '30%', alignItems: 'center', paddingVertical: 10, borderWidth: 2 },
  name: { marginTop: 4 },
  mark: { position: 'absolute', top: 5, padding: 5, borderRadius: 11 },
  locked: { right: 5, backgroundColor: '#52525B' },
  equipped: { left: 5, backgroundColor: '#059669' },
});
