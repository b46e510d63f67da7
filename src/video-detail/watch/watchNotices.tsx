import { StyleSheet, View } from 'react-native';
import { returnHome } from '@/playback/external/returnHome';
import { TextLink } from '@/shell/controls/TextLink';
import { AppText } from '@/shell/text/AppText';
import { useWatchTint } from './useWatchTint';

/** The player above has the loader. An address without an id opens none, and so no toolbar to leave by. */
export function WatchLoading() {
  return (
    <View style={styles.panel}>
      <AppText phrase="Cargando video…" variant="callout" color="secondaryText" />
      <TextLink title="Volver al inicio" onPress={returnHome} />
    </View>
  );
}

export function WatchFailed({ error, onRetry }: { error: string; onRetry: () => void }) {
  return (
    <View style={[styles.panel, useWatchTint()]}>
      <AppText role="alert" phrase={error} centered />
      <View style={styles.links}>
        <TextLink title="Reintentar" onPress={onRetry} />
        <TextLink title="Volver al inicio" onPress={returnHome} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 10, margin: 16, padding: 20, borderRadius: 16 },
  links: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
});
