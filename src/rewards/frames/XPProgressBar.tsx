/*
 * Shows the user's experience as a bar between two milestones: the current level on the left and
 * the next level that brings a frame on the right. The values come from the parent; only the next
 * level is looked up here.
 */
import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Card } from '../kit/Card';
import { ProgressBar } from '../kit/ProgressBar';
import { nextFrameLevel } from '../profileFrames';

export function XPProgressBar({ level, xp, maxXp }: { level: number; xp: number; maxXp: number }) {
  const t = useKeyedText();
  // Undefined when no further frame is to come. The right milestone is then left out and the bar,
  // which is flexible, takes its room.
  const next = nextFrameLevel(level);
  return (
    <Card testID="experience" style={styles.card}>
      <Milestone icon="shield-checkmark" caption={t('current_level')} level={level} />
      <View style={styles.bar}>
        <ProgressBar label={t('current_xp')} value={xp} max={maxXp} height={10} />
        <AppText variant="caption" weight="semibold" color="secondaryText" centered>{`${xp} / ${maxXp} XP`}</AppText>
      </View>
      {next !== undefined && <Milestone icon="gift" caption={t('next_reward', 'Próximo marco')} level={next} />}
    </Card>
  );
}

/**
 * `accessible` joins the icon, caption and level into one element, so a screen reader reads them
 * in one go.
 */
function Milestone({ icon, caption, level }: { icon: IconName; caption: string; level: number }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  return (
    <View accessible style={styles.milestone}>
      <Icon name={icon} size={20} color={theme.accent} />
      <AppText variant="tiny" color="secondaryText" centered>
        {caption}
      </AppText>
      <AppText variant="note" weight="heavy">{`${t('level')} ${level}`}</AppText>
    </View>
  );
}

/**
 * Each milestone may take at most 34% of the row, so long translations wrap and the bar between
 * two of them keeps roughly a third, less the gaps.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12 },
  bar: { flex: 1, gap: 6 },
  milestone: { maxWidth: '34%', alignItems: 'center', gap: 1 },
});
