import { useIsFocused } from 'expo-router';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useAppActive } from '@/platform/device/appLifecycle';
import { listOf } from '@/records/fields';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { type Tab, Tabs } from '@/shell/controls/Tabs';
import { TextLink } from '@/shell/controls/TextLink';
import { useLongWait } from '@/shell/feedback/useLongWait';
import { Icon } from '@/shell/icons/Icon';
import { SideScroller } from '@/shell/lists/SideScroller';
import { openSheet } from '@/shell/sheets/openSheet';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { MatchCard, type MatchTab } from './MatchCard';
import { entriesOf, FOOTBALL_LEAGUES, matchOf, type SportsMatch, sortMatches, timeSuffix } from './sportsData';
import { useSportsResource } from './useSportsResource';

const FILTERS: readonly Tab<string>[] = [
  { key: '', label: 'Todas', icon: 'apps-outline' },
  ...FOOTBALL_LEAGUES.map(
    ({ id, name }): Tab<string> => ({
      key: id,
      label: asWritten(name),
      icon: id === 'uefa.champions' ? 'trophy-outline' : 'football-outline',
    }),
  ),
];

/** After this time another tab has been drawn. */
const ARRIVED_MS = 1500;

interface FootballScoresProps {
  /** Makes it the rail of live matches, which shows only when there is one. Without it, all matches by competition. */
  live?: {
    onLiveChange: (hasLive: boolean) => void;
    onBrowse: () => void;
    onDismiss: () => unknown;
  };
}

const openMatch = (match: SportsMatch, initial: MatchTab) =>
  openSheet(async () => (await import('./Details')).Details, { match, initial });

export function FootballScores({ live }: FootballScoresProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const [league, setLeague] = useState('');
  const { data, error, loading, isStale, retry } = useSportsResource({ action: 'scores' }, { isShown: useIsFocused() });
  const all = entriesOf(data?.matches).map(matchOf);
  const liveNow = isStale ? [] : all.filter(({ state }) => state === 'live');
  const liveIds = useBetweenVisits(liveNow.map(({ id }) => id).join());
  const matches = sortMatches(
    all.filter((match) => (live ? liveIds.split(',').includes(match.id) : !league || match.league === league)),
  );

  const hasLive = liveIds !== '';
  const onLiveChange = live?.onLiveChange;
  // Before the paint, so that the rail and the carousel that it replaces never show together.
  useLayoutEffect(() => {
    onLiveChange?.(hasLive);
    return () => onLiveChange?.(false);
  }, [hasLive, onLiveChange]);
  if (live && !hasLive) return null;

  return (
    <View style={styles.section}>
      {live ? (
        <View style={styles.heading}>
          <Icon name="football" size={20} color={theme.accent} />
          <AppText phrase="En vivo" role="heading" variant="heading" style={styles.title} />
          <TextLink title={asWritten(`${uiText('Ver todos')} ›`)} onPress={live.onBrowse} />
          <IconButton icon="close" label="Mostrar menos fútbol en Para ti" onPress={live.onDismiss} />
        </View>
      ) : (
        <Tabs tabs={FILTERS} chosen={league} onChoose={setLeague} />
      )}
      {loading && <VeskLoader style={styles.loader} />}
      {/* In the rail the cards say so themselves: a note would push down what lies below. */}
      {!live && isStale && <Note phrase="No se pudieron actualizar los marcadores." />}
      {!live && listOf(data?.unavailableLeagues).length > 0 && (
        <Note phrase="Una competición no está disponible temporalmente." />
      )}
      {matches.length > 0 && (
        <SideScroller key={league} contentContainerStyle={styles.rail}>
          {matches.map((match) => (
            <MatchCard key={match.id} match={match} stale={isStale} onOpen={(tab) => openMatch(match, tab)} />
          ))}
        </SideScroller>
      )}
      {!live && !loading && !error && matches.length === 0 && (
        <Note phrase="No hay partidos disponibles en los próximos días." />
      )}
      {!live && error && <TextLink title="Reintentar" onPress={retry} />}
      {data && (
        <AppText phrase="Datos ESPN · Actualización cada 30 s" variant="tiny" color="secondaryText" style={styles.note}>
          {timeSuffix(data.updatedAt)}
        </AppText>
      )}
    </View>
  );
}

/**
 * The value as the user found it. A new one waits until they are elsewhere, so that nothing on the screen moves under
 * their finger.
 */
function useBetweenVisits(value: string): string {
  // Drawing it at once would hold up the tab that is being opened.
  const isElsewhere = useLongWait(!useIsFocused(), ARRIVED_MS);
  const isAway = !useAppActive() || isElsewhere;
  const [shown, setShown] = useState(value);
  if (isAway && shown !== value) setShown(value);
  return shown;
}

function Note({ phrase }: { phrase: string }) {
  return <AppText role="status" phrase={phrase} variant="note" color="secondaryText" style={styles.note} />;
}

const styles = StyleSheet.create({
  section: { gap: 8, paddingBottom: 16 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 16, paddingRight: 8 },
  title: { flex: 1 },
  rail: { gap: 12, paddingHorizontal: 16 },
  loader: { alignSelf: 'center', marginVertical: 24 },
  note: { paddingHorizontal: 16 },
});
