import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { ExternalContentPage } from '@/services/external/contentApi';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';

interface ContentStatusProps {
  providers: ExternalContentPage['providers'];
  error: string | null;
  loading: boolean;
  /** There is nothing to show. */
  empty: boolean;
  onRetry: () => unknown;
}

const RETRY = 'Volver a intentar';

/** The notes below a list: unavailable providers, a failure, or that it is empty. */
export function ContentStatus({ providers, error, loading, empty, onRetry }: ContentStatusProps) {
  useUiLanguage();
  const isMissing = (wanted: string) =>
    providers.some(({ source, status }) => source === wanted && status === 'not_configured');
  const unavailable = providers.filter(({ status }) => status === 'unavailable').map(({ label }) => label);
  const message =
    error ?? (unavailable.length > 0 ? unavailable.join(', ') + uiText(' no está disponible ahora.') : '');
  return (
    <View style={styles.block}>
      {loading && <VeskLoader color={VESK_PRIMARY} style={styles.loader} />}
      {isMissing('twitch') && (
        <AppText phrase="Los directos de Twitch aún no están disponibles." variant="caption" color="secondaryText" />
      )}
      {isMissing('youtube') && (
        <AppText phrase="Los videos de YouTube aún no están disponibles." variant="caption" color="secondaryText" />
      )}
      {empty && !loading ? (
        <Nothing message={message} onRetry={onRetry} />
      ) : (
        message !== '' && <AppText phrase={message} variant="callout" color="secondaryText" />
      )}
      {message !== '' && !empty && !loading && (
        <Tap label={uiText(RETRY)} onPress={onRetry} style={styles.retry}>
          <AppText phrase={RETRY} variant="callout" weight="bold" color="accent" />
        </Tap>
      )}
    </View>
  );
}

function Nothing({ message, onRetry }: { message: string; onRetry: () => unknown }) {
  const nothing = 'No hay contenido disponible para este filtro ahora.';
  const action = { title: RETRY, onPress: onRetry };
  if (!message) return <EmptyState title={nothing} action={action} />;
  return <EmptyState icon="cloud-offline-outline" title={message} text={nothing} action={action} />;
}

const styles = StyleSheet.create({
  // As high as the loader needs it, so that the rows below stay where they are when it comes and goes.
  block: { gap: 8, minHeight: 28, paddingVertical: 10, paddingHorizontal: 16 },
  loader: { position: 'absolute', top: 2, left: 0, right: 0 },
  retry: { alignSelf: 'flex-start', paddingVertical: 8 },
});
