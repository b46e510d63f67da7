import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';
import { AppText } from '@/shell/text/AppText';
import { GLASS, MUTED_TEXT, SELECTED } from '../shortStyles';

interface NoShortsProps {
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
}

export function NoShorts({ isLoading, hasFailed, onRetry }: NoShortsProps) {
  const settled = hasFailed ? 'No pudimos cargar los shorts' : 'No hay shorts disponibles';
  const line = hasFailed
    ? 'Comprueba tu conexión e inténtalo de nuevo.'
    : 'Los shorts disponibles aparecerán en este espacio.';
  return (
    <View style={styles.empty}>
      {hasFailed ? (
        <Icon name="cloud-offline-outline" size={48} color={SELECTED} />
      ) : (
        <ShortsIcon size={48} color={SELECTED} />
      )}
      <AppText phrase={isLoading ? 'Buscando tu próximo short' : settled} variant="title" color="onFill" centered />
      <AppText phrase={line} variant="callout" centered style={styles.line} />
      {!isLoading && <PrimaryButton title="Reintentar" onPress={onRetry} style={styles.retry} />}
    </View>
  );
}

export function MoreFailedBanner({ onRetry }: { onRetry: () => void }) {
  const { top } = useSafeAreaInsets();
  const text = 'No se cargaron más shorts. Toca para reintentar.';
  return (
    <Tap label={uiText(text)} onPress={onRetry} style={[styles.banner, { top: top + 64 }]}>
      <AppText phrase={text} variant="note" color="onFill" centered />
    </Tap>
  );
}

export function MoreShortsButton({ onPress }: { onPress: () => void }) {
  return (
    <Tap label={uiText('Buscar más shorts')} onPress={onPress} style={styles.more}>
      <Icon name="chevron-down" size={22} color={SELECTED} />
      <AppText phrase="Buscar más shorts" variant="note" weight="semibold" color="onFill" />
    </Tap>
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 12 },
  line: { color: MUTED_TEXT },
  retry: { marginTop: 8, minWidth: 160 },
  banner: { position: 'absolute', left: 20, right: 20, padding: 12, borderRadius: 14, backgroundColor: GLASS },
  more: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
});
