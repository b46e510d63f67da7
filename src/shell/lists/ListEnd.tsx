import { StyleSheet, View } from 'react-native';
import type { ReadyLoad } from '@/state/load';
import { VeskLoader } from '../brand/VeskLoader';
import { SecondaryButton } from '../controls/Button';
import { AppText } from '../text/AppText';

/** Below the last row: the next page is coming, has failed, or there is none. */
export function ListEnd<T>({ load, end }: { load: ReadyLoad<T>; end?: string }) {
  if (load.next === 'loading')
    return (
      <View style={styles.end}>
        <VeskLoader />
      </View>
    );
  if (load.next === 'error')
    return (
      <View style={styles.end}>
        <SecondaryButton title="Reintentar" onPress={load.more} />
      </View>
    );
  if (load.more || !end) return null;
  return (
    <View style={styles.end}>
      <AppText phrase={end} variant="note" color="secondaryText" centered />
    </View>
  );
}

const styles = StyleSheet.create({
  end: { alignItems: 'center', paddingVertical: 24, paddingHorizontal: 24 },
});
