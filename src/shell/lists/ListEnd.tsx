import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ReadyLoad } from '@/state/load';
import { VeskLoader } from '../brand/VeskLoader';
import { SecondaryButton } from '../controls/Button';
import { useTheme } from '../theme/useTheme';

/** Below the last row: the next page is coming, has failed, or there is none. */
export function ListEnd<T>({ load, end }: { load: ReadyLoad<T>; end?: string }) {
  useUiLanguage();
  const { theme } = useTheme();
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
      <Text style={[styles.text, { color: theme.secondaryText }]}>{uiText(end)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  end: { alignItems: 'center', paddingVertical: 24, paddingHorizontal: 24 },
  text: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
});
