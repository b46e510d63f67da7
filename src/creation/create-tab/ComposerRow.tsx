import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { TextField } from '@/shell/controls/TextField';
import { Icon } from '@/shell/icons/Icon';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { timeText } from '../timeText';
import { LONGEST_TITLE, type TabChoices, type TabForm, wholeSeconds } from './tabForm';

const LABEL_BACKGROUND = 'rgba(0,0,0,0.68)';

interface Props {
  form: TabForm;
  disabled: boolean;
  isMakingCover: boolean;
  onEdit: (change: Partial<TabChoices>) => void;
  onEditCover: () => Promise<void>;
}

/** The cover, with title and description beside it. */
export function ComposerRow({ form, disabled, isMakingCover, onEdit, onEditCover }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const seconds = wholeSeconds(form.video);
  return (
    <View style={styles.row}>
      <Tap
        label={uiText('Editar portada')}
        disabled={disabled}
        onPress={onEditCover}
        style={[styles.cover, { backgroundColor: theme.field }]}
      >
        {isMakingCover ? (
          <VeskLoader />
        ) : (
          <Picture
            source={form.cover ?? undefined}
            style={StyleSheet.absoluteFill}
            fallback={
              <>
                <Icon name="videocam-outline" size={28} color={theme.secondaryText} />
                <AppText phrase="Portada" variant="caption" />
              </>
            }
          />
        )}
        {seconds !== null && (
          <AppText variant="tiny" weight="bold" color="onFill" style={styles.length}>
            {timeText(seconds * 1000)}
          </AppText>
        )}
        <AppText
          phrase="Editar portada"
          variant="caption"
          weight="semibold"
          color="onFill"
          centered
          style={styles.strip}
        />
      </Tap>
      <View style={styles.texts}>
        <TextField
          label="Título"
          hideLabel
          placeholder="Escribe un título..."
          value={form.title}
          onChangeText={(title) => onEdit({ title })}
          maxLength={LONGEST_TITLE}
          hint={`${form.title.length}/${LONGEST_TITLE}`}
          editable={!disabled}
        />
        <TextField
          label="Descripción"
          hideLabel
          placeholder="Describe tu video..."
          value={form.description}
          onChangeText={(description) => onEdit({ description })}
          multiline
          editable={!disabled}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  cover: {
    width: 112,
    height: 191,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 16,
    overflow: 'hidden',
  },
  length: {
    position: 'absolute',
    top: 6,
    right: 6,
    paddingHorizontal: 6,
    borderRadius: 6,
    backgroundColor: LABEL_BACKGROUND,
  },
  strip: { position: 'absolute', left: 0, right: 0, bottom: 0, padding: 7, backgroundColor: LABEL_BACKGROUND },
  texts: { flex: 1, gap: 8 },
});
