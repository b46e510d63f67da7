import { useSegments } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { ScreenHeader } from '@/shell/controls/ScreenHeader';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { useTheme } from '@/shell/theme/useTheme';

/** Stands where a screen is still to be built. */
export function ComingScreen() {
  const { theme } = useTheme();
  const segments: readonly string[] = useSegments();
  const isTab = segments[0] === '(tabs)';
  return (
    <View style={[styles.page, { backgroundColor: theme.background }]}>
      {!isTab && <ScreenHeader title="Korvex" />}
      <EmptyState
        icon="construct-outline"
        title="Próximamente"
        text="Estamos preparando esta sección."
        style={styles.middle}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, middle: { marginVertical: 'auto' } });
