import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { showFailure } from '@/shell/feedback/toast';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Card } from '../kit/Card';
import { CardButton } from '../kit/CardButton';
import { CoinAmount } from '../kit/CoinAmount';
import { Pill } from '../kit/Pill';
import { ProgressBar } from '../kit/ProgressBar';
import { claimMission } from './claimMission';
import type { MissionEntry } from './missions';

const PENDING_FILL = '#9CA3AF20';
const CLAIM_FAILURES = { MISSION_NOT_COMPLETED: 'Esta misión se reinició. Complétala de nuevo para reclamarla.' };

export function MissionCard({ mission }: { mission: MissionEntry }) {
  useUiLanguage();
  const { theme } = useTheme();
  const { id, icon, title, description, progress, total, reward, completed, claimed } = mission;
  return (
    <Card testID={`mission-${id}`} style={[styles.card, completed && !claimed && { borderColor: theme.accent }]}>
      <View aria-hidden style={[styles.icon, { backgroundColor: theme.accentTint }]}>
        <AppText variant="title">{icon}</AppText>
      </View>
      <View style={styles.texts}>
        <AppText weight="bold" phrase={title} />
        <AppText variant="caption" color="secondaryText" phrase={description} style={styles.description} />
        <ProgressBar label={uiText(title)} value={progress} max={total} height={6} />
      </View>
      <View style={styles.end}>
        <CoinAmount amount={reward} sign="+" variant="callout" />
        <AppText variant="caption" color="secondaryText" centered>{`${progress} / ${total}`}</AppText>
        <MissionStatus mission={mission} />
      </View>
    </Card>
  );
}

function MissionStatus({ mission }: { mission: MissionEntry }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const claim = () =>
    claimMission(mission).catch((error: unknown) =>
      showFailure('CLAIM MISSION', error, 'No se pudo reclamar la recompensa. Inténtalo de nuevo.', CLAIM_FAILURES),
    );

  if (mission.claimed) {
    return <Pill fill={theme.successTint} ink={theme.successText} text={t('claimed')} />;
  }
  if (mission.completed) return <CardButton text={t('claim')} subject={uiText(mission.title)} onPress={claim} />;
  if (mission.progress > 0) {
    return <Pill fill={theme.accentTint} ink={theme.accent} text={uiText('En progreso')} />;
  }
  return <Pill fill={PENDING_FILL} ink={theme.text} text={uiText('pending')} />;
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 104, padding: 12 },
  icon: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  description: { marginTop: 1, marginBottom: 9 },
  end: { width: 90, gap: 3 },
});
