/*
 * Shows a reward in a window over a dimmed page: an animation, a title, an optional line of text
 * and two ways to close. The window doesn't hide itself. Each way out calls `onClose`, and the
 * owner must then pass `visible` as false.
 */
import coins from '@assets/rewards/animations/coins.json';
import gift from '@assets/rewards/animations/gift.json';
import level from '@assets/rewards/animations/level.json';
import { StyleSheet, View } from 'react-native';
import { asWritten, uiText, type Wording } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { AnimationView } from '@/platform/animation/AnimationView';
import { useMotionAllowed } from '@/shell/brand/useMotionAllowed';
import { PrimaryButton } from '@/shell/controls/Button';
import { IconButton } from '@/shell/controls/IconButton';
import { ModalWindow } from '@/shell/layout/ModalWindow';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { Card } from '../kit/Card';
import { StarryCard } from '../kit/StarryCard';

/**
 * The keys are the allowed values of `type`, so adding an animation here is enough to let callers
 * ask for it.
 */
const ANIMATIONS = { coins, level, gift };

interface RewardModalProps {
  visible: boolean;
  /**
   * Called by the button, by the cross and by the system's own request to close, such as Android's
   * back button.
   */
  onClose: () => void;
  type: keyof typeof ANIMATIONS;
  /**
   * A phrase in the app's source language. It is looked up for the window's label as well as for
   * the heading, so don't pass text that is already translated.
   */
  title?: string;
  /**
   * Wrap text that is already translated in `asWritten`, as the frames page does. Without a reward
   * the line is left out.
   */
  reward?: Wording;
}

export function RewardModal({ visible, onClose, type, title = 'Recompensa', reward }: RewardModalProps) {
  const t = useKeyedText();
  // Passed on to the animation, which plays once and doesn't loop.
  const playing = useMotionAllowed();
  return (
    <ModalWindow
      transparent
      statusBarTranslucent
      animationType="fade"
      visible={visible}
      aria-label={uiText(title)}
      onRequestClose={onClose}
    >
      <View style={styles.backdrop}>
        <Card style={styles.card}>
          <StarryCard style={styles.stage}>
            <AnimationView source={ANIMATIONS[type]} size={210} loop={false} playing={playing} />
          </StarryCard>
          <View style={styles.texts}>
            <AppText role="heading" variant="title" weight="heavy" phrase={title} centered />
            {reward ? <AppText color="secondaryText" phrase={reward} centered /> : null}
          </View>
          <PrimaryButton title={asWritten(t('continue'))} onPress={onClose} />
          <IconButton icon="close" label="Cerrar" color={ON_FILL} onPress={onClose} style={styles.close} />
        </Card>
      </View>
    </ModalWindow>
  );
}

/**
 * The cross is placed from the card's corner, 14 points in. The card's padding is 12, so it lies 2
 * points inside the starry stage and is drawn over it, because it comes later in the tree.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: SCRIM },
  card: { width: '100%', maxWidth: 340, gap: 18, padding: 12, borderRadius: 30 },
  stage: { alignItems: 'center', paddingVertical: 10, borderRadius: 20 },
  texts: { gap: 6 },
  close: { position: 'absolute', top: 14, right: 14 },
});
