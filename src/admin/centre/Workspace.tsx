import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { useTheme } from '@/shell/theme/useTheme';
import { entryKey } from '../reviewItem';
import { DetailPane } from './DetailPane';
import { ListPane } from './ListPane';
import type { ReviewCentre } from './useReviewCentre';

const TWO_PANES_FROM = 900;

/** The list and the open entry: side by side in a wide window, else one at a time. */
export function Workspace({ centre, listKey }: { centre: ReviewCentre; listKey: number }) {
  const { theme } = useTheme();
  const wide = useWindowDimensions().width >= TWO_PANES_FROM;
  const { opened } = centre;
  return (
    <View style={styles.workspace}>
      {/* Hidden instead of removed, so that it keeps its filter and its place. */}
      <View style={[styles.list, !wide && opened && styles.hidden]}>
        <ListPane key={listKey} centre={centre} />
      </View>
      {(wide || opened) && (
        <View style={[styles.detail, wide && [styles.divided, { borderColor: theme.border }]]}>
          {opened ? (
            <DetailPane key={entryKey(opened.item)} opened={opened} centre={centre} />
          ) : (
            <EmptyState icon="reader-outline" title="Selecciona un elemento para revisarlo." />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  workspace: { flex: 1, flexDirection: 'row', alignSelf: 'center', width: '100%', maxWidth: 1440 },
  list: { flex: 4 },
  hidden: { display: 'none' },
  detail: { flex: 5, justifyContent: 'center' },
  divided: { borderLeftWidth: StyleSheet.hairlineWidth },
});
