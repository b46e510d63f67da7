/*
 * Supplies the two notices of the suggestion list: one for a list with nothing in it, one for a
 * failed request.
 */
import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { TextLink } from '@/shell/controls/TextLink';
import { AppText } from '@/shell/text/AppText';

export function NoSuggestions({ loading }: { loading: boolean }) {
  // While loading, an empty list isn't yet an answer, so the loader stands in for the sentence.
  return (
    <View style={styles.notice}>
      {loading ? (
        <VeskLoader />
      ) : (
        <AppText
          phrase="No hay más recomendaciones disponibles ahora."
          variant="callout"
          color="secondaryText"
          centered
        />
      )}
    </View>
  );
}

export function SuggestionsFailed({ error, onRetry }: { error: string; onRetry?: () => void }) {
  // Without a handler the message stands alone, with no link to press.
  return (
    <View style={styles.notice}>
      <AppText role="alert" phrase={error} variant="callout" color="secondaryText" centered />
      {onRetry && <TextLink title="Reintentar sugerencias" onPress={onRetry} />}
    </View>
  );
}

const styles = StyleSheet.create({ notice: { alignItems: 'center', padding: 18 } });
