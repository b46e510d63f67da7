import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { MAX_EDIT_TEXT, TEXT_COLORS, TEXT_POSITIONS, type VideoEdits } from '@/records/videoEdits';
import { SecondaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { AppText } from '@/shell/text/AppText';
import { ChipGroup } from '../ChipGroup';

const COLOR_NAMES: Record<VideoEdits['textColor'], string> = {
  '#FFFFFF': 'Blanco',
  '#FFE164': 'Amarillo',
  '#B48AFF': 'Violeta',
  '#000000': 'Negro',
};

export function TextTool({ edits, onChange }: { edits: VideoEdits; onChange: (change: Partial<VideoEdits>) => void }) {
  useUiLanguage();
  return (
    <>
      <TextField
        label="Texto del video"
        hideLabel
        placeholder="Escribe sobre tu video"
        hint={`${edits.text.length}/${MAX_EDIT_TEXT}`}
        value={edits.text}
        onChangeText={(text) => onChange({ text })}
        maxLength={MAX_EDIT_TEXT}
        multiline
        autoFocus
      />
      <View role="radiogroup" aria-label={uiText('Color')} style={styles.colors}>
        <AppText phrase="Color" variant="note" weight="semibold" style={styles.label} />
        {TEXT_COLORS.map((textColor) => (
          <Tap
            key={textColor}
            label={uiText(COLOR_NAMES[textColor])}
            role="radio"
            aria-checked={textColor === edits.textColor}
            onPress={() => onChange({ textColor })}
            style={[styles.ring, textColor === edits.textColor && styles.chosen]}
          >
            <View style={[styles.swatch, { backgroundColor: textColor }]} />
          </Tap>
        ))}
      </View>
      <AppText phrase="Posición" variant="note" weight="semibold" />
      <ChipGroup
        label="Posición"
        choices={TEXT_POSITIONS}
        chosen={edits.textPosition}
        onChoose={(textPosition) => onChange({ textPosition })}
      />
      <SecondaryButton title="Quitar texto" onPress={() => onChange({ text: '' })} />
    </>
  );
}

const styles = StyleSheet.create({
  colors: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  label: { flex: 1 },
  ring: { width: 44, height: 44, padding: 4, borderRadius: 22, borderWidth: 1, borderColor: '#55505E' },
  chosen: { padding: 2, borderWidth: 3, borderColor: '#A985FF' },
  swatch: { flex: 1, borderRadius: 17 },
});
