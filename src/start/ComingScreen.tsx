import { useSegments } from 'expo-router';
import { StyleSheet } from 'react-native';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { Page } from '@/shell/layout/Page';

/** Stands where a screen is still to be built. */
export function ComingScreen() {
  const segments: readonly string[] = useSegments();
  const isTab = segments[0] === '(tabs)';
  return (
    <Page title={isTab ? undefined : 'Korvex'}>
      <EmptyState
        icon="construct-outline"
        title="Próximamente"
        text="Estamos preparando esta sección."
        style={styles.middle}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ middle: { marginVertical: 'auto' } });
