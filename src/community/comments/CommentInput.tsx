/*
 * Draws the field in which a comment or a reply is written. The text lives in the `draft` store
 * and not here: typing writes to it and `useStore` reads it back, so it outlasts this component if
 * the owner keeps the store. The Enter key and the button share one `send`, which hands `onSend`
 * to the draft and locks the field while it runs. `replyTo` changes the look, the placeholder and
 * the failure's label, while the destination of the text is left to `onSend`.
 */
import { useContext, useEffect, useRef } from 'react';
import { StyleSheet, type TextInput, type TextInputInstance, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useGrowingInput } from '@/platform/input/growingInput';
import { returnToField } from '@/platform/input/lostFocus';
import { sendOnEnter } from '@/platform/input/sendKey';
import type { Draft } from '@/services/drafts';
import { usePerson } from '@/services/people/people';
import { useUid } from '@/services/session';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { FieldInputContext } from '@/shell/controls/fieldInput';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { useWorking } from '@/shell/controls/useWorking';
import { showFailure } from '@/shell/feedback/toast';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { useStore } from '@/state/Store';
import { Avatar } from '@/widgets/people/Avatar';
import { cardStyles } from '../card/cardStyles';

/** Whom the user is answering. `replyId` is set when that is a reply in the comment's thread. */
export interface ReplyTarget {
  commentId: string;
  username: string;
  replyId?: string;
}

interface CommentInputProps {
  draft: Draft<string>;
  replyTo?: ReplyTarget;
  onCancelReply: () => void;
  /** When it rejects, the text stays for another try. */
  onSend: (text: string, version: object) => Promise<void>;
}

/**
 * The field's `maxLength` applies this to what is typed. A text that reaches the draft by another
 * way isn't measured here.
 */
const LONGEST_COMMENT = 500;

export function CommentInput({ draft, replyTo, onCancelReply, onSend }: CommentInputProps) {
  useUiLanguage();
  const { theme, resolvedMode } = useTheme();
  // With nobody signed in the id is an empty string, since a hook can't be skipped. `me` may be
  // undefined, and the avatar then gets an empty name.
  const me = usePerson(useUid() ?? '');
  const text = useStore(draft);
  // The surrounding container can supply its own field through the context. The cast means that
  // whatever it supplies must take the props and the ref of a `TextInput`.
  const Input = useContext(FieldInputContext) as typeof TextInput;
  const input = useRef<TextInputInstance>(null);
  const growing = useGrowingInput(input);
  // Runs for each new target object, so choosing an answer puts the caret in the field. Clearing
  // the target does nothing here.
  useEffect(() => {
    if (replyTo) input.current?.focus();
  }, [replyTo]);

  const { working, run: send } = useWorking(async () => {
    try {
      // The field can't be edited until this settles. A rejection skips `returnToField` and goes
      // to the toast.
      await draft.send(onSend);
      returnToField(input.current);
    } catch (error) {
      showFailure(replyTo ? 'CREATE REPLY' : 'CREATE COMMENT', error, 'No se pudo enviar el comentario.');
    }
  });
  // The effect above ignores a cleared target, so the focus that went to the close button is moved
  // back by hand.
  const cancelReply = () => {
    onCancelReply();
    input.current?.focus();
  };
  // Spaces and line breaks alone count as no text: the button is disabled and Enter is given no
  // handler. The trimmed copy serves this test only, and the draft keeps what was typed.
  const hasText = text.trim() !== '';
  const placeholder = replyTo
    ? uiText('Responder a @{{value0}}...', { value0: replyTo.username })
    : uiText('Agrega un comentario...');

  return (
    <View style={styles.composer}>
      {replyTo && (
        <View style={[cardStyles.line, styles.answering]}>
          <Icon name="return-down-forward" size={16} color={theme.accent} />
          <AppText
            phrase="Respondiendo a"
            variant="note"
            color="secondaryText"
            numberOfLines={1}
            style={cardStyles.grow}
          >
            <AppText variant="note" weight="bold" color="accent">{` @${replyTo.username}`}</AppText>
          </AppText>
          <IconButton
            icon="close"
            label="Cancelar"
            color={theme.secondaryText}
            disabled={working}
            onPress={cancelReply}
          />
        </View>
      )}
      <View
        style={[styles.capsule, { backgroundColor: theme.field, borderColor: replyTo ? theme.accent : theme.border }]}
      >
        <Avatar name={me?.name ?? ''} picture={me?.picture} size={ROUND} />
        <Input
          ref={input}
          multiline
          {...sendOnEnter(hasText ? send : undefined)}
          value={text}
          onChangeText={(typed) => draft.set(typed)}
          editable={!working}
          maxLength={LONGEST_COMMENT}
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={theme.secondaryText}
          keyboardAppearance={resolvedMode}
          style={[styles.input, growing, { color: theme.text }]}
        />
        <Tap
          label={uiText('Enviar comentario')}
          disabled={!hasText}
          busy={working}
          onPress={send}
          style={[cardStyles.centred, styles.send, { backgroundColor: hasText ? theme.primary : theme.border }]}
        >
          {working ? (
            <VeskLoader color={theme.onFill} />
          ) : (
            <Icon name="send" size={17} color={hasText ? theme.onFill : theme.secondaryText} />
          )}
        </Tap>
      </View>
    </View>
  );
}

/**
 * One line of text is as tall as the avatar and the send button: a line height of 22 plus twice 8
 * of padding gives 38. Change them together, or the row no longer lines up.
 */
const ROUND = 38;

/**
 * The capsule's radius is half its height with one line: 38 plus 10 of padding and 2 of border
 * makes 50. The input's `maxHeight` fits four lines, as 4 × 22 + 16 = 104.
 */
const styles = StyleSheet.create({
  composer: { margin: -4 },
  answering: { marginTop: -6, paddingLeft: 10 },
  capsule: { flexDirection: 'row', alignItems: 'flex-end', gap: 10, padding: 5, borderWidth: 1, borderRadius: 25 },
  // The caret shows the focus, in place of a browser's own ring.
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: ROUND,
    maxHeight: 104,
    paddingVertical: 8,
    fontSize: 16,
    lineHeight: 22,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  send: { width: ROUND, height: ROUND, borderRadius: ROUND / 2 },
});
