import { StyleSheet, View } from 'react-native';
import { dismissKeyboardOnDrag } from '@/platform/input/keyboardOnDrag';
import { SecondaryButton } from '@/shell/controls/Button';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { FailedState } from '@/shell/feedback/LoadState';
import { usePageBottom } from '@/shell/layout/Page';
import { PagedList } from '@/shell/lists/PagedList';
import { AppText } from '@/shell/text/AppText';
import { ResultCount } from '../ResultCount';
import { Searching } from '../Searching';
import { ChannelCard } from './ChannelCard';
import type { ChannelRow } from './channelRows';
import { channelQuery } from './searchChannels';
import { useChannelResults } from './useChannelResults';

const FAILURE = 'No pudimos conectar con el servidor. Revisa tu conexión.';

/** The users that match the text of a search bar, and recommended ones. */
export function ChannelResults({ query }: { query: string }) {
  const q = channelQuery(query);
  const { loading, rows, matchCount, retry, more, loadingMore } = useChannelResults(q);
  const paddingBottom = usePageBottom();
  if (loading) return <Searching phrase="Buscando" />;

  const footer = more && (
    <View style={styles.footer}>
      {/* The failure above the list is out of sight from here. */}
      {retry && <AppText role="alert" phrase={FAILURE} variant="note" color="dangerText" centered />}
      <SecondaryButton title="Cargar más" onPress={more} busy={loadingMore} />
    </View>
  );
  return (
    <View style={styles.column}>
      <PagedList
        load={{ state: 'ready', items: rows }}
        keyOf={(row) => row.id}
        getItemType={(row) => row.kind}
        renderItem={renderRow}
        header={retry ? <FailedState message={FAILURE} retry={retry} /> : <Summary q={q} matchCount={matchCount} />}
        empty={q || retry ? null : { icon: 'people-outline', title: 'No hay canales disponibles por ahora.' }}
        footer={footer}
        {...dismissKeyboardOnDrag}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom }}
      />
    </View>
  );
}

function Summary({ q, matchCount }: { q: string; matchCount: number }) {
  if (!q)
    return <AppText phrase="Descubre canales de Korvex" variant="note" color="secondaryText" style={styles.note} />;
  if (matchCount > 0) return <ResultCount count={matchCount} />;
  return <EmptyState icon="people-outline" title="No encontramos usuarios" text="Prueba con otro nombre o @usuario." />;
}

function renderRow({ item }: { item: ChannelRow }) {
  if (item.kind !== 'heading') return <ChannelCard user={item.user} />;
  return <AppText role="heading" phrase="Canales recomendados" variant="heading" style={styles.heading} />;
}

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: 'center', width: '100%', maxWidth: 760 },
  note: { paddingHorizontal: 16, paddingTop: 14 },
  heading: { paddingHorizontal: 16, paddingVertical: 12 },
  footer: { gap: 10, padding: 16 },
});
