import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { freshStart } from '@/platform/device/freshStart';
import { ScreenHeader } from '../controls/ScreenHeader';
import { EmptyState } from '../feedback/EmptyState';
import { useTheme } from '../theme/useTheme';

/** Catches a page's errors so that the rest of the app keeps working, also when a browser can't fetch its code. */
export class PageBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  readonly retry = async () => {
    await freshStart();
    this.setState({ failed: false });
  };

  override render() {
    return this.state.failed ? <FailedPage onRetry={this.retry} /> : this.props.children;
  }
}

function FailedPage({ onRetry }: { onRetry: () => Promise<void> }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: theme.background }]}>
      <ScreenHeader title="Korvex" />
      <EmptyState
        icon="cloud-offline-outline"
        title="No pudimos abrir esta página"
        text="Revisa tu conexión e inténtalo de nuevo."
        action={{ title: 'Reintentar', onPress: onRetry }}
        style={styles.notice}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, notice: { flex: 1, justifyContent: 'center' } });
