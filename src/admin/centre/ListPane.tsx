import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/shell/controls/Button';
import { SearchField } from '@/shell/controls/SearchField';
import { AboveKeyboard } from '@/shell/layout/FormScroll';
import { usePageBottom } from '@/shell/layout/Page';
import { PagedList } from '@/shell/lists/PagedList';
import { LOADING, type Load } from '@/state/load';
import { entryKey, matchesFilter, type ReviewItem } from '../reviewItem';
import { AccountSearch } from './AccountSearch';
import { EntryRow } from './EntryRow';
import { InviteForm } from './InviteForm';
import { ListSummary } from './ListSummary';
import type { ReviewCentre } from './useReviewCentre';

const NO_RESULTS = { icon: 'search-outline', title: 'No se encontraron resultados.' } as const;
const NOTHING_TO_REVIEW = { icon: 'checkmark-done-outline', title: 'No hay elementos para revisar.' } as const;

export function ListPane({ centre }: { centre: ReviewCentre }) {
  const { section, entries, opened, busy, reload } = centre;
  const [filter, setFilter] = useState('');
  const shown = useMemo(() => filtered(entries, filter), [entries, filter]);
  const openKey = opened && entryKey(opened.item);
  const empty = filter ? NO_RESULTS : NOTHING_TO_REVIEW;

  const header = (
    <View style={styles.block}>
      <ListSummary section={section} entries={entries} onRefresh={reload} />
      {section === 'accounts' ? (
        <AccountSearch busy={busy} onSearch={(search) => centre.show(section, search)} />
      ) : (
        <SearchField label="Buscar en esta lista" clearLabel="Limpiar" value={filter} onChangeText={setFilter} />
      )}
      {section === 'team' && <InviteForm key={centre.changesMade} busy={busy} mutate={centre.mutate} />}
    </View>
  );
  const footer = entries.state === 'ready' && entries.more && (
    <View style={styles.block}>
      <PrimaryButton
        title={entries.next === 'loading' ? 'Cargando...' : 'Cargar más'}
        disabled={busy || entries.next === 'loading'}
        onPress={entries.more}
      />
    </View>
  );

  return (
    <AboveKeyboard>
      <PagedList
        load={shown}
        keyOf={entryKey}
        renderItem={({ item }) => <EntryRow item={item} isOpen={entryKey(item) === openKey} onOpen={centre.open} />}
        refresh={async () => reload()}
        header={header}
        footer={footer || null}
        empty={entries.state === 'error' ? null : empty}
        automaticallyAdjustKeyboardInsets
        contentContainerStyle={{ paddingBottom: usePageBottom() }}
      />
    </AboveKeyboard>
  );
}

/** Without `more` and without a failure: a button loads the next page, and the screen's banner tells what went wrong. */
function filtered(entries: Load<ReviewItem>, filter: string): Load<ReviewItem> {
  if (entries.state === 'loading') return LOADING;
  const items = entries.state === 'ready' ? entries.items : [];
  return { state: 'ready', items: items.filter((item) => matchesFilter(item, filter)) };
}

const styles = StyleSheet.create({ block: { gap: 12, padding: 16 } });
