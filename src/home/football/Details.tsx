import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { Tabs } from '@/shell/controls/Tabs';
import { TextLink } from '@/shell/controls/TextLink';
import { PagedList } from '@/shell/lists/PagedList';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import type { OpenedSheet } from '@/shell/sheets/openSheet';
import { Sheet } from '@/shell/sheets/Sheet';
import { AppText } from '@/shell/text/AppText';
import { LOADING } from '@/state/load';
import { MATCH_TABS, type MatchTab } from './MatchCard';
import { Lineup, Standings, Statistic } from './matchSections';
import { entriesOf, type SportsMatch, timeSuffix } from './sportsData';
import { useSportsResource } from './useSportsResource';

const SNAP_POINTS = ['85%'] as const;
const TABLE_POLL_MS = 300_000;

/** For each tab the list of the answer that it shows, and how it draws an entry. */
const SECTIONS = {
  stats: { list: 'stats', Entry: Statistic },
  lineups: { list: 'lineups', Entry: Lineup },
  table: { list: 'groups', Entry: Standings },
};

/** The sheet with a match's statistics and line-ups, and the table of its competition. */
export function Details({ match, initial, sheet, onClose }: { match: SportsMatch; initial: MatchTab } & OpenedSheet) {
  const { id: event, league, competition, home, away } = match;
  const [tab, setTab] = useState(initial);
  const { data, error, loading, isStale, retry } = useSportsResource(
    tab === 'table' ? { action: 'table', league } : { action: 'detail', league, event },
    { intervalMs: tab === 'table' ? TABLE_POLL_MS : undefined },
  );
  const { list, Entry } = SECTIONS[tab];
  const load = useMemo(() => {
    const items = entriesOf(data?.[list]).map((entry, place) => ({ entry, key: `${list} ${place}` }));
    return loading ? LOADING : ({ state: 'ready', items } as const);
  }, [data, list, loading]);
  const teams = `${home.name} · ${away.name}`;

  return (
    <Sheet sheet={sheet} label={teams} snapPoints={SNAP_POINTS} scrolls onClose={onClose}>
      <View style={styles.padded}>
        <OptionsHeader title={asWritten(competition)} subtitle={asWritten(teams)} onClose={() => sheet.close()} />
      </View>
      <Tabs look="line" tabs={MATCH_TABS} chosen={tab} onChoose={setTab} />
      <PagedList
        key={tab}
        load={load}
        keyOf={({ key }) => key}
        renderItem={({ item }) => <Entry entry={item.entry} />}
        empty={
          error
            ? null
            : { icon: 'football-outline', title: 'Estos datos todavía no están disponibles para este partido.' }
        }
        header={
          isStale ? (
            <AppText
              role="alert"
              phrase="No se pudo actualizar. Los datos pueden haber cambiado."
              color="warningText"
            />
          ) : null
        }
        footer={
          <View style={styles.footer}>
            {error && <TextLink title="Reintentar" onPress={retry} />}
            <AppText variant="caption" color="secondaryText">{`ESPN${timeSuffix(data?.updatedAt)}`}</AppText>
          </View>
        }
        contentContainerStyle={styles.content}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  padded: { paddingHorizontal: 16 },
  content: { paddingHorizontal: 16, paddingTop: 10 },
  footer: { alignItems: 'center', gap: 8, paddingVertical: 20 },
});
