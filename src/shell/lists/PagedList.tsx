import { FlashList, type FlashListProps, type FlashListRef, type ListRenderItemInfo } from '@shopify/flash-list';
import { type ReactElement, type Ref, useCallback, useContext, useEffect } from 'react';
import type { Load } from '@/state/load';
import { useWorking } from '../controls/useWorking';
import { EmptyState, type EmptyStateProps } from '../feedback/EmptyState';
import { FailedState, LoadingState } from '../feedback/LoadState';
import { VeskRefreshControl } from '../feedback/VeskRefreshControl';
import { VeskRefreshSurface } from '../feedback/VeskRefreshSurface';
import { ListEnd } from './ListEnd';
import { RowBoundary } from './RowBoundary';
import { RowCell, SheetRowCell } from './RowCell';
import { scrollbarRoom } from './scrollbarRoom';
import { ScrollerContext } from './scroller';

type Drawn = 'ListHeaderComponent' | 'ListEmptyComponent' | 'ListFooterComponent' | 'refreshControl';
type Decided = 'data' | 'keyExtractor' | 'onEndReached' | 'renderScrollComponent' | 'style' | 'renderItem';

export interface PagedListProps<T> extends Omit<FlashListProps<T>, Drawn | Decided> {
  load: Load<T>;
  keyOf: (item: T) => string;
  renderItem: RenderItem<T>;
  /** What the list says when it is empty. Null when its header says it. */
  empty: string | EmptyStateProps | null;
  /** Replaces the loader, such as with a skeleton. */
  loading?: ReactElement;
  /** The text after the last page. */
  end?: string;
  /** Pull to refresh: the loader shows until the promise settles. */
  refresh?: () => Promise<unknown>;
  /** Moves the refresh badge below a header that covers the top of the list. */
  indicatorOffset?: number;
  header?: ReactElement | null;
  /** Stands below everything else, in every state. */
  footer?: ReactElement | null;
  ref?: Ref<FlashListRef<T>>;
}

type RenderItem<T> = (info: ListRenderItemInfo<T>) => ReactElement | null;

const NOTHING: readonly never[] = [];

/** Every list of the app: draws loading, empty, error and end, loads further pages and refreshes by a pull. */
export function PagedList<T>(props: PagedListProps<T>) {
  const { load, keyOf, renderItem, empty, loading, end, refresh, indicatorOffset, header, footer, ...list } = props;
  const Scroller = useContext(ScrollerContext);
  const { working: refreshing, run } = useWorking(refresh);
  const ready = load.state === 'ready' ? load : undefined;
  const loadMore = ready?.next ? undefined : ready?.more;
  // Pulling a list down inside a sheet drags the sheet, so there is no pull to refresh.
  const control = refresh && !Scroller ? <VeskRefreshControl refreshing={refreshing} onRefresh={run} /> : undefined;

  // An empty list never reaches its end, so ask for the next page here.
  const isBlank = ready?.items.length === 0;
  useEffect(() => {
    if (isBlank) loadMore?.();
  }, [isBlank, loadMore]);

  const renderRow = useCallback<RenderItem<T>>(
    (info) => (
      <RowBoundary item={info.item}>
        <Row info={info} render={renderItem} />
      </RowBoundary>
    ),
    [renderItem],
  );

  return (
    <VeskRefreshSurface refreshing={refreshing} indicatorOffset={indicatorOffset}>
      <FlashList
        showsVerticalScrollIndicator
        // Without it react-native-web reports only where a scroll begins and ends.
        scrollEventThrottle={16}
        onEndReachedThreshold={0.6}
        keyboardShouldPersistTaps="handled"
        {...list}
        style={list.showsVerticalScrollIndicator === false ? undefined : scrollbarRoom}
        data={ready?.items ?? NOTHING}
        keyExtractor={keyOf}
        renderItem={renderRow}
        renderScrollComponent={Scroller}
        CellRendererComponent={Scroller ? SheetRowCell : RowCell}
        refreshControl={control}
        onEndReached={loadMore}
        ListHeaderComponent={header}
        ListEmptyComponent={<Placeholder load={load} empty={empty} loading={loading} />}
        ListFooterComponent={
          <>
            {ready && !isBlank && <ListEnd load={ready} end={end} />}
            {footer}
          </>
        }
      />
    </VeskRefreshSurface>
  );
}

/** Calls `render` inside the boundary, so that what it throws is caught too. */
function Row<T>({ info, render }: { info: ListRenderItemInfo<T>; render: RenderItem<T> }) {
  return render(info);
}

function Placeholder<T>({
  load,
  empty,
  loading = <LoadingState />,
}: Pick<PagedListProps<T>, 'load' | 'empty' | 'loading'>) {
  if (load.state === 'loading') return loading;
  if (load.state === 'error') return <FailedState message={load.message} retry={load.retry} />;
  if (load.more) return load.next === 'error' ? <FailedState retry={load.more} /> : loading;
  if (!empty) return null;
  return typeof empty === 'string' ? <EmptyState title={empty} /> : <EmptyState {...empty} />;
}
