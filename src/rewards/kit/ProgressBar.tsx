import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

const FILL = [VESK_PRIMARY, '#C44DFF'] as const;

interface ProgressBarProps {
  /** What a screen reader says, translated. */
  label: string;
  value: number;
  max: number;
  height?: number;
  /** The colour of the empty part, on a coloured card. */
  track?: string;
}

export function ProgressBar({ label, value, max, height = 8, track }: ProgressBarProps) {
  const { theme } = useTheme();
  const shown = Math.min(Math.max(value, 0), max);
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={max}
      aria-valuenow={shown}
      style={[styles.track, { height, backgroundColor: track ?? theme.border }]}
    >
      <LinearGradient colors={FILL} end={{ x: 1, y: 0 }} style={[styles.fill, { width: `${(shown / max) * 100}%` }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { borderRadius: 6, overflow: 'hidden' },
  fill: { height: '100%', borderRadius: 6 },
});
