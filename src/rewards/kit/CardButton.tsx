import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { useWorking } from '@/shell/controls/useWorking';
import { FittedText } from '@/shell/text/FittedText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';

/** White can't be read on the green and the grey. */
const TONES = {
  brand: { fill: VESK_PRIMARY, ink: ON_FILL },
  blue: { fill: '#2563EB', ink: ON_FILL },
  green: { fill: '#10B981', ink: '#032B1D' },
  grey: { fill: '#9CA3AF', ink: '#111827' },
};

export interface CardButtonProps {
  /** Shown as it is. */
  text: string;
  /** What the button acts on. A screen reader says it after the text. */
  subject?: string;
  tone?: keyof typeof TONES;
  /** Without it the button is disabled. While its promise is pending, the loader shows. */
  onPress?: () => unknown;
}

/** The small button on a card: claim, buy, use, open. */
export function CardButton({ text, subject, tone = 'brand', onPress }: CardButtonProps) {
  const { working, run } = useWorking(onPress);
  const { fill, ink } = TONES[tone];
  return (
    <Tap
      label={subject ? `${text}: ${subject}` : text}
      onPress={run}
      busy={working}
      disabled={!onPress}
      style={[styles.button, { backgroundColor: fill }]}
    >
      <FittedText variant="caption" weight="bold" centered style={{ color: ink, opacity: working ? 0 : 1 }}>
        {text}
      </FittedText>
      {working && (
        <View style={styles.loader}>
          <VeskLoader size={20} color={ink} />
        </View>
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'stretch', justifyContent: 'center', minHeight: 36, paddingHorizontal: 4, borderRadius: 12 },
  loader: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
