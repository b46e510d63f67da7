import { useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { FieldHead } from '@/accounts/parts/FieldHead';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { PublishSection } from './PublishSection';
import {
  hashtagsOf,
  isTitleTooShort,
  LONGEST_DESCRIPTION,
  LONGEST_TITLE,
  type PublishDetails,
  type PublishForm,
} from './publishForm';
import { GAP_HINTS } from './publishTexts';

interface Props {
  form: PublishForm;
  disabled: boolean;
  onEdit: (changes: Partial<PublishDetails>) => void;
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
        <FieldHead label="Título" end={`${title.length}/${LONGEST_TITLE}`} />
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
        <FieldHead label="Descripción" end={`${description.length}/${LONGEST_DESCRIPTION}`} />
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
          <AppText phrase="Agregar #" variant="note" weight="semibold" color="accent" />
        </Tap>
        {hashtags.map((hashtag) => (
          <View key={hashtag} style={[styles.chip, { backgroundColor: theme.accentTint }]}>
            <AppText variant="note" weight="semibold" color="accent">
              {hashtag}
            </AppText>
          </View>
        ))}
      </View>
    </PublishSection>
  );
}

const styles = StyleSheet.create({
  hashtags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  add: { minHeight: 34, paddingHorizontal: 13, borderRadius: 17, borderWidth: 1, justifyContent: 'center' },
  off: { opacity: 0.6 },
  chip: { minHeight: 34, paddingHorizontal: 13, borderRadius: 17, justifyContent: 'center' },
});
