import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { type ReactElement, type Ref, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '../brand/VeskLoader';
import { useWorking } from '../controls/useWorking';
import { EmptyState, type EmptyStateProps } from '../feedback/EmptyState';
import { VeskRefreshControl } from '../feedback/VeskRefreshControl';
import { VeskRefreshSurface } from '../feedback/VeskRefreshSurface';
import { ListEnd } from './ListEnd';
import type { Load } from './load';
import { scrollbarRoom } from './scrollbarRoom';
import { ScrollerContext } from './scroller';

type Drawn = 'ListHeaderComponent' | 'ListEmptyComponent' | 'ListFooterComponent' | 'refreshControl';
type Decided = 'data' | 'keyExtractor' | 'onEndReached' | 'renderScrollComponent' | 'style';

interface PagedListProps<T> extends Omit<FlashListProps<T>, Drawn | Decided> {
  load: Load<T>;
  keyOf: (item: T) => string;
  /** What the list says when it is empty. Null: its header does. */
  empty: string | EmptyStateProps | null;
  /** Stands after the last of all pages. */
  end?: string;
  /** Pull to refresh: the loader shows until the promise settles. */
  refresh?: () => Promise<unknown>;
  /** Moves the refresh badge below a header that covers the top of the list. */
  indicatorOffset?: number;
  header?: ReactElement | null;
  ref?: Ref<FlashListRef<T>>;
}

const NOTHING: readonly never[] = [];

/** Every list of the app: draws loading, empty, error and end, loads further pages and refreshes by a pull. */
export function PagedList<T>(props: PagedListProps<T>) {
  const { load, keyOf, empty, end, refresh, indicatorOffset, header, ...list } = props;
  const Scroller = useContext(ScrollerContext);
  const { working: refreshing, run } = useWorking(refresh);
  const ready = load.state === 'ready' ? load : undefined;
  // A sheet moves when its list is pulled down: it can't refresh as well.
  const control = refresh && !Scroller ? <VeskRefreshControl refreshing={refreshing} onRefresh={run} /> : undefined;
  return (
    <VeskRefreshSurface refreshing={refreshing} indicatorOffset={indicatorOffset}>
      <FlashList
        showsVerticalScrollIndicator
        // Without it react-native-web reports only where a scroll begins and ends.
        scrollEventThrottle={16}
        onEndReachedThreshold={0.6}
        {...list}
        style={list.showsVerticalScrollIndicator === false ? undefined : scrollbarRoom}
        data={ready?.items ?? NOTHING}
        keyExtractor={keyOf}
        renderScrollComponent={Scroller}
        refreshControl={control}
        onEndReached={ready?.next ? undefined : ready?.more}
        ListHeaderComponent={header}
        ListEmptyComponent={<Placeholder load={load} empty={empty} />}
        ListFooterComponent={ready && ready.items.length > 0 ? <ListEnd load={ready} end={end} /> : null}
      />
    </VeskRefreshSurface>
  );
}

function Placeholder<T>({ load, empty }: Pick<PagedListProps<T>, 'load' | 'empty'>) {
  if (load.state === 'loading') {
    return (
      <View style={styles.loading}>
        <VeskLoader size="large" />
      </View>
    );
  }
  if (load.state === 'error') {
    const title = load.message ?? 'No se pudo cargar. Comprueba tu conexión e inténtalo de nuevo.';
    return (
      <EmptyState icon="cloud-offline-outline" title={title} action={{ title: 'Reintentar', onPress: load.retry }} />
    );
  }
  if (!empty) return null;
  return typeof empty === 'string' ? <EmptyState title={empty} /> : <EmptyState {...empty} />;
}

const styles = StyleSheet.create({
  loading: { alignItems: 'center', paddingVertical: 72 },
});
