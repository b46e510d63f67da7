import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { shownName } from '@/records/names';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { PremiumEmoji } from './PremiumEmoji';
import type { Composer, Draft } from './useComposer';

export interface DraftProps {
  draft: Draft;
  composer: Composer;
}

/** Says whom the draft answers, or that it is an edit. */
export function DraftContext({
  draft: { answered, edited, busy },
  composer,
  compact,
}: DraftProps & { compact: boolean }) {
  if (!answered && !edited) return null;
  return (
    <View style={styles.line}>
      <AppText
        phrase={edited ? 'Editar comentario' : 'Respuesta a'}
        variant="note"
        weight="semibold"
        color="accent"
        numberOfLines={1}
        style={styles.context}
      >
        {answered && ` @${shownName(answered.userName)}`}
      </AppText>
      <IconButton
        icon="close"
        label="Cancelar"
        disabled={busy}
        onPress={() => composer.draft.update({ answered: null, edited: null, text: '' })}
        style={compact && styles.small}
      />
    </View>
  );
}

/** The picture that goes with the draft, else its premium emoji. */
export function DraftPreview({
  draft: { attachment, emojiId, busy },
  composer,
  isArriving,
}: DraftProps & { isArriving: boolean }) {
  const { theme } = useTheme();
  if (isArriving) {
    return (
      <View style={[styles.line, styles.preview]}>
        <VeskLoader style={[styles.picture, { backgroundColor: theme.field }]} />
      </View>
    );
  }
  if (!attachment && !emojiId) return null;
  return (
    <View style={[styles.line, styles.preview]}>
      {attachment ? (
        <Picture source={attachment.uri} alt={uiText('Imagen')} style={styles.picture} />
      ) : (
        <PremiumEmoji id={emojiId} size={52} />
      )}
      <IconButton
        icon="close-circle"
        label="Quitar adjunto"
        disabled={busy}
        onPress={() => composer.draft.update({ attachment: null, emojiId: null })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  context: { flex: 1, marginLeft: 4 },
  small: { width: 28, height: 28 },
  preview: { marginBottom: 4 },
  picture: { width: 60, height: 52, borderRadius: 10 },
});
