/*
 * Renders one group of missions: a heading with a pill that counts the completed ones, and below
 * it a card for each entry in the order given. It computes no progress itself; the entries arrive
 * already judged against the user's record.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { Pill } from '../kit/Pill';
import { SectionHeading } from '../kit/SectionHeading';
import { MissionCard } from './MissionCard';
import type { MissionEntry } from './missions';

interface MissionSectionProps {
  icon: string;
  title: string;
  subtitle: string;
  entries: readonly MissionEntry[];
}

export function MissionSection({ icon, title, subtitle, entries }: MissionSectionProps) {
  useUiLanguage();
  const { theme } = useTheme();
  // Counts reached targets, claimed or not, so a claim by itself leaves the number alone. Two
  // completed missions out of four read "2/4".
  const completed = entries.filter((entry) => entry.completed).length;
  return (
    <View style={styles.section}>
      <SectionHeading title={title} subtitle={subtitle} icon={<AppText aria-hidden>{icon}</AppText>}>
        <Pill
          fill={theme.accentTint}
          ink={theme.accent}
          text={`${completed}/${entries.length} ${uiText('completadas')}`}
        />
      </SectionHeading>
      {entries.map((entry) => (
        <MissionCard key={entry.id} mission={entry} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: 10 } });
