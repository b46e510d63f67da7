import { StyleSheet, View } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Chip } from '@/shell/controls/Chip';

interface Props<Id> {
  /** Only spoken. */
  label: string;
  choices: readonly { id: Id; label: Wording }[];
  chosen: Id;
  onChoose: (id: Id) => void;
}

/** Chips in rows that wrap, of which one is chosen. */
export function ChipGroup<Id extends string | number>({ label, choices, chosen, onChoose }: Props<Id>) {
  useUiLanguage();
  return (
    <View role="radiogroup" aria-label={uiText(label)} style={styles.chips}>
      {choices.map((choice) => (
        <Chip key={choice.id} label={choice.label} chosen={choice.id === chosen} onPress={() => onChoose(choice.id)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
