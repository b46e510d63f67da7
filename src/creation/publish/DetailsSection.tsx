import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { useTheme } from '@/shell/theme/useTheme';
import { PublishSection } from './PublishSection';
import { hashtagsOf, isTitleTooShort, LONGEST_DESCRIPTION, LONGEST_TITLE, type PublishForm } from './publishForm';
import { GAP_HINTS } from './publishTexts';

interface Props {
  form: PublishForm;
  disabled: boolean;
  onEdit: (changes: Partial<PublishForm>) => void;
}

export function DetailsSection({ form, disabled, onEdit }: Props) {
  const { theme } = useTheme();
  const { isShort, title, description } = form;
  const descriptionField = useRef<TextInputInstance>(null);
  const [hasLeftTitle, setHasLeftTitle] = useState(false);
  const hashtags = hashtagsOf(form);
  const accent = theme.accent;

  const startHashtag = () => {
    onEdit({ description: `${description}${/\S$/.test(description) ? ' ' : ''}#` });
    descriptionField.current?.focus();
  };

  return (
    <PublishSection title={isShort ? 'Detalles del short' : 'Detalles del video'}>
      <View>
        <FieldHead label="Título" length={title.length} longest={LONGEST_TITLE} />
        <TextField
          label="Título"
          hideLabel
          value={title}
          onChangeText={(text) => onEdit({ title: text })}
          placeholder="Escribe un título llamativo"
          maxLength={LONGEST_TITLE}
          editable={!disabled}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => descriptionField.current?.focus()}
          onFocus={() => setHasLeftTitle(false)}
          onBlur={() => setHasLeftTitle(true)}
          error={hasLeftTitle && title && isTitleTooShort(title) ? GAP_HINTS.title : undefined}
        />
      </View>
      <View>
        <FieldHead label="Descripción" length={description.length} longest={LONGEST_DESCRIPTION} />
        <TextField
          ref={descriptionField}
          label="Descripción"
          hideLabel
          value={description}
          onChangeText={(text) => onEdit({ description: text })}
          placeholder={isShort ? 'Cuéntanos de qué trata tu short...' : 'Cuéntanos de qué trata tu video...'}
          maxLength={LONGEST_DESCRIPTION}
          editable={!disabled}
          multiline
        />
      </View>
      <View style={styles.hashtags}>
        <Tap
          label={uiText('Agregar #')}
          disabled={disabled}
          onPress={startHashtag}
          style={[styles.add, { borderColor: accent }, disabled && styles.off]}
        >
          <Text style={[styles.tag, { color: accent }]}>{uiText('Agregar #')}</Text>
        </Tap>
        {hashtags.map((hashtag) => (
          <View key={hashtag} style={[styles.chip, { backgroundColor: theme.accentTint }]}>
            <Text style={[styles.tag, { color: accent }]}>{hashtag}</Text>
          </View>
        ))}
      </View>
    </PublishSection>
  );
}

function FieldHead({ label, length, longest }: { label: string; length: number; longest: number }) {
  const { theme } = useTheme();
  return (
    <View aria-hidden style={styles.head}>
      <Text style={[styles.label, { color: theme.text }]}>{uiText(label)}</Text>
      <Text style={[styles.count, { color: theme.secondaryText }]}>{`${length}/${longest}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: 8 },
  label: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
  count: { fontSize: 12, lineHeight: 18, fontVariant: ['tabular-nums'] },
  hashtags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  add: { minHeight: 34, paddingHorizontal: 13, borderRadius: 17, borderWidth: 1, justifyContent: 'center' },
  off: { opacity: 0.6 },
  chip: { minHeight: 34, paddingHorizontal: 13, borderRadius: 17, justifyContent: 'center' },
  tag: { fontSize: 13, lineHeight: 18, fontWeight: '600' },
});
