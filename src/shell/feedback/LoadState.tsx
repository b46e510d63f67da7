import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Wording } from '@/i18n/uiText';
import type { FailedLoad, ValueLoad } from '@/state/load';
import { VeskLoader } from '../brand/VeskLoader';
import { AppText } from '../text/AppText';
import { EmptyState } from './EmptyState';

/** `text` says what is being waited for. */
export function LoadingState({ text }: { text?: Wording }) {
  return (
    <View style={styles.loading}>
      <VeskLoader size="large" />
      {text && <AppText phrase={text} color="secondaryText" centered />}
    </View>
  );
}

export function FailedState({ message, retry }: Pick<FailedLoad, 'message' | 'retry'>) {
  const title = message ?? 'No se pudo cargar. Comprueba tu conexión e inténtalo de nuevo.';
  return <EmptyState icon="cloud-offline-outline" title={title} action={{ title: 'Reintentar', onPress: retry }} />;
}

/** Draws the loader, the failure with its retry, or what `children` makes of the value. */
export function WhenLoaded<T>({ load, children }: { load: ValueLoad<T>; children: (value: T) => ReactNode }) {
  if (load.state === 'loading') return <LoadingState />;
  return load.state === 'error' ? <FailedState message={load.message} retry={load.retry} /> : children(load.value);
}

const styles = StyleSheet.create({ loading: { alignItems: 'center', gap: 14, paddingVertical: 72 } });
