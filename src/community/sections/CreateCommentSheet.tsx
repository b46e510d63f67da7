import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { sendOnEnter } from '@/platform/input/sendKey';
import { PrimaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { showFailure } from '@/shell/feedback/toast';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';

interface CreateCommentSheetProps {
  sheet: SheetState;
  /** Locks the sheet and its field. */
  loading?: boolean;
  /** Gets the trimmed text. When it rejects, the sheet stays open with its text. */
  onSubmit: (text: string) => unknown;
  onClose?: () => void;
}

const LONGEST_COMMENT = 1000;

/** A sheet for writing one comment. */
export function CreateCommentSheet(props: CreateCommentSheetProps) {
  useUiLanguage();
  return (
    <Sheet sheet={props.sheet} label={uiText('Escribe un comentario')} locked={props.loading} onClose={props.onClose}>
      <CommentForm {...props} />
    </Sheet>
  );
}

/** Its own component, so that every opening starts with an empty field. */
function CommentForm({ sheet, loading, onSubmit }: CreateCommentSheetProps) {
  const [text, setText] = useState('');
  const submit = async () => {
    try {
      await onSubmit(text.trim());
      sheet.close();
    } catch (error) {
      showFailure('CREATE COMMENT', error, 'No se pudo enviar el comentario.');
    }
  };
  return (
    <>
      <OptionsHeader title="Escribe un comentario" onClose={() => sheet.close()} closeDisabled={loading} />
      <TextField
        label="Escribe un comentario"
        placeholder={uiText('Escribe un comentario...')}
        multiline
        {...sendOnEnter(loading || !text.trim() ? undefined : submit)}
        autoFocus
        value={text}
        onChangeText={setText}
        maxLength={LONGEST_COMMENT}
        editable={!loading}
      />
      <AppText variant="caption" color="secondaryText" style={styles.counter}>
        {`${text.length}/${LONGEST_COMMENT}`}
      </AppText>
      <PrimaryButton title="Publicar comentario" icon="send" busy={loading} disabled={!text.trim()} onPress={submit} />
    </>
  );
}

const styles = StyleSheet.create({ counter: { alignSelf: 'flex-end', marginTop: 6, marginBottom: 14 } });
