import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { groupedNumber } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { cardStyles } from '../card/cardStyles';
import { Section } from './sectionParts';

interface PollSectionProps {
  question?: string;
  options?: readonly string[];
  totalVotes?: number;
  onVote?: (index: number) => void;
}

const SAMPLE_OPTIONS = ['Gaming', 'Rock', 'Lo-fi', 'eSports'];

/** The poll of the day. It shows a sample for whatever is not given, and keeps the choice only while it is mounted. */
export function PollSection(props: PollSectionProps) {
  const { question = '¿Qué quieres ver hoy?', options = SAMPLE_OPTIONS, totalVotes = 1280, onVote } = props;
  useUiLanguage();
  const { theme } = useTheme();
  const [chosen, setChosen] = useState<number>();
  const choose = (index: number) => {
    setChosen(index);
    onVote?.(index);
  };
  return (
    <Section title="Encuesta del día" icon="bar-chart-outline">
      <AppText phrase={question} weight="bold" />
      <View role="radiogroup" aria-label={uiText(question)} style={styles.options}>
        {options.map((option, index) => (
          <Tap
            key={option}
            role="radio"
            label={option}
            aria-checked={index === chosen}
            onPress={() => choose(index)}
            style={[
              cardStyles.line,
              styles.option,
              { backgroundColor: index === chosen ? theme.primary : theme.field },
            ]}
          >
            <AppText weight="semibold" color={index === chosen ? 'onFill' : 'text'} style={cardStyles.grow}>
              {option}
            </AppText>
            {index === chosen && <Icon name="checkmark-circle" size={20} color={theme.onFill} />}
          </Tap>
        ))}
      </View>
      <AppText variant="note" color="secondaryText">
        {`${groupedNumber(totalVotes)} ${uiText('personas ya participaron.')}`}
      </AppText>
    </Section>
  );
}

const styles = StyleSheet.create({
  options: { gap: 12 },
  option: { minHeight: 50, paddingHorizontal: 16, borderRadius: 14 },
});
