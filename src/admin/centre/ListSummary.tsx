import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/shell/controls/IconButton';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { Load } from '@/state/load';
import { Heading, Hint } from '../parts/texts';
import type { ReviewItem } from '../reviewItem';
import { type Section, sectionLabel } from './sections';

const WITH_COUNTERS: readonly Section[] = ['moderation', 'reports', 'appeals'];

interface Props {
  section: Section;
  entries: Load<ReviewItem>;
  onRefresh: () => void;
}

/** The heading of a list and its numbers. They count what is loaded, whatever the filter hides. */
export function ListSummary({ section, entries, onRefresh }: Props) {
  const ready = entries.state === 'ready' ? entries : undefined;
  const items = ready?.items ?? [];
  const loaded = ` · ${items.length}${ready?.more ? ' +' : ''}`;
  const waiting = items.filter(({ status }) => status === 'pending' || status === 'reviewing');
  const urgent = items.filter((item) => item.urgent);
  return (
    <>
      <View style={styles.row}>
        <View style={styles.titles}>
          <Heading phrase={sectionLabel(section)} variant="title" />
          <Hint phrase="Elementos cargados">{loaded}</Hint>
        </View>
        <IconButton
          icon="refresh"
          label="Actualizar"
          filled
          disabled={entries.state === 'loading'}
          onPress={onRefresh}
        />
      </View>
      {WITH_COUNTERS.includes(section) && (
        <View style={styles.counters}>
          <Counter label="Elementos cargados" count={items.length} />
          <Counter label="Pendientes" count={waiting.length} />
          <Counter label="Urgente" count={urgent.length} alarming={urgent.length > 0} />
        </View>
      )}
    </>
  );
}

function Counter({ label, count, alarming }: { label: string; count: number; alarming?: boolean }) {
  const { theme } = useTheme();
  return (
    <View accessible style={[styles.counter, { backgroundColor: alarming ? theme.dangerTint : theme.field }]}>
      <AppText variant="title" color={alarming ? 'dangerText' : 'text'}>
        {count}
      </AppText>
      <AppText phrase={label} variant="caption" color={alarming ? 'dangerText' : 'text'} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  titles: { flex: 1 },
  counters: { flexDirection: 'row', gap: 8 },
  counter: { flex: 1, paddingHorizontal: 12, paddingVertical: 10, borderRadius: 14 },
});
