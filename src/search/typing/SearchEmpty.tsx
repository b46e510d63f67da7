/*
 * Tells the user that nothing was found for the typed text and that a search can still be
 * submitted.
 */
import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { AppText } from '@/shell/text/AppText';

export function SearchEmpty({ query }: { query: string }) {
  useUiLanguage();
  // The query is filled in here, so the finished sentence goes through asWritten, while the title
  // is passed as a plain phrase.
  const text = uiText('No encontramos sugerencias para "{{value0}}".', { value0: query });
  return (
    <View>
      <EmptyState icon="search-outline" title="Sin sugerencias" text={asWritten(text)} style={styles.state} />
      <AppText phrase="Presiona Buscar para ver resultados" variant="note" weight="semibold" color="accent" centered />
    </View>
  );
}

const styles = StyleSheet.create({ state: { paddingBottom: 12 } });
