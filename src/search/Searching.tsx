import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

/** Stands in place of the results while a search runs. */
export function Searching({ phrase }: { phrase: string }) {
  return (
    <View style={styles.state}>
      <VeskLoader />
      <AppText phrase={phrase} variant="callout" color="secondaryText" />
    </View>
  );
}

/** Floats over earlier results while a new search runs. */
export function SearchingBadge() {
  const { theme } = useTheme();
  return (
    <View style={[styles.badge, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <VeskLoader />
      <AppText phrase="Buscando" variant="note" weight="semibold" />
    </View>
  );
}

const styles = StyleSheet.create({
  state: { alignItems: 'center', gap: 12, paddingVertical: 72 },
  badge: {
    position: 'absolute',
    top: 6,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderRadius: 18,
    borderWidth: 1,
    pointerEvents: 'none',
  },
});
