/*
 * Shows the daily and the weekly missions of the current user below a summary card. One load of
 * the user's record feeds both the reset hook, which stores a new period when one is due, and the
 * list, which is computed from the record as it stands in the current periods. The list therefore
 * doesn't depend on the reset having been stored.
 */
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { inCurrentPeriods } from '@/services/missions/missionPeriods';
import { useMe } from '@/services/people/me';
import { WhenLoaded } from '@/shell/feedback/LoadState';
import { Icon } from '@/shell/icons/Icon';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { loadedValue } from '@/state/load';
import { CentredHeader } from '../kit/CentredHeader';
import { ON_SKY_SOFT, StarryCard } from '../kit/StarryCard';
import { MissionSection } from './MissionSection';
import { DAILY_MISSIONS, missionEntry, WEEKLY_MISSIONS } from './missions';
import { useMissionReset } from './useMissionReset';

/**
 * Fixes the order of the sections. Everything except `missions` is spread into `MissionSection` as
 * props. The title is also the React key, so it has to stay unique.
 */
const SECTIONS = [
  { icon: '📅', title: 'Misiones Diarias', subtitle: 'Se reinician cada día', missions: DAILY_MISSIONS },
  { icon: '⭐', title: 'Misiones Semanales', subtitle: 'Se reinician cada semana', missions: WEEKLY_MISSIONS },
];

export function MissionsScreen() {
  const load = useMe();
  // Stands here and not in the `WhenLoaded` callback because a hook must run on every render of
  // its component. Without a record nothing is due, so the hook does nothing.
  useMissionReset(loadedValue(load));
  return (
    <Page header={<MissionsHeader />} scrolls>
      <MissionSummary />
      <WhenLoaded load={load}>
        {(me) => {
          // A missing record is treated as an empty one. Counters left from an earlier day or week
          // are replaced for display only; nothing is written here.
          const current = inCurrentPeriods(me ?? {});
          return SECTIONS.map(({ missions, ...section }) => (
            <MissionSection
              key={section.title}
              {...section}
              entries={missions.map((one) => missionEntry(one, current))}
            />
          ));
        }}
      </WhenLoaded>
    </Page>
  );
}

function MissionsHeader() {
  const t = useKeyedText();
  const { theme } = useTheme();
  return (
    <CentredHeader title={asWritten(t('missions'))} icon={<Icon name="rocket" size={20} color={theme.accent} />} />
  );
}

function MissionSummary() {
  const t = useKeyedText();
  return (
    <StarryCard sky="brand" style={styles.summary}>
      <View style={styles.texts}>
        <AppText variant="title" weight="heavy" color="onFill">
          {t('complete_missions_and_earn_rewards')}
        </AppText>
        <AppText variant="callout" style={styles.soft}>
          {t('new_missions_every_day')}
        </AppText>
      </View>
      <AppText aria-hidden style={styles.gift}>
        🎁
      </AppText>
    </StarryCard>
  );
}

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 20 },
  texts: { flex: 1, gap: 6 },
  soft: { color: ON_SKY_SOFT },
  gift: { fontSize: 56, lineHeight: 70, transform: [{ rotate: '8deg' }] },
});
