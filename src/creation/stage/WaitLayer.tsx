import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';

/** Dims its parent and says what is being waited for. */
export function WaitLayer({ phrase }: { phrase: string }) {
  return (
    <View style={styles.layer}>
      <VeskLoader size="large" color={VESK_PRIMARY} />
      <AppText phrase={phrase} aria-live="polite" weight="semibold" centered />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 24,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
});
