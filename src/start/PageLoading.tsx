import { useContext, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { useLongWait } from '@/shell/feedback/useLongWait';
import { ThemeContext } from '@/shell/theme/useTheme';
import { Store } from '@/state/Store';

/** How many pages wait for their code: in a browser it arrives when a page is first opened. */
export const loadingPages = new Store(0);

/** Shown while a page's code loads. `metro.config.cjs` swaps it in for the router's own fallback. */
export function SuspenseFallback() {
  const isInsideApp = useContext(ThemeContext) !== null;
  const isLate = useLongWait(true);

  useLayoutEffect(() => {
    loadingPages.set(loadingPages.get() + 1);
    return () => loadingPages.set(loadingPages.get() - 1);
  }, []);

  return isInsideApp && isLate ? (
    <View style={styles.page}>
      <VeskLoader size="large" />
    </View>
  ) : null;
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
