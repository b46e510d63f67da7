import { useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, type TextInputInstance, useWindowDimensions, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useGrowingInput } from '@/platform/input/growingInput';
import { useKeyboardShown } from '@/platform/input/keyboard';
import { returnToField } from '@/platform/input/lostFocus';
import { sendOnEnter } from '@/platform/input/sendKey';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { FieldInputContext } from '@/shell/controls/fieldInput';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { useStore } from '@/state/Store';
import { ComposerTools, EmojiPanel } from './ComposerTools';
import { DraftContext, DraftPreview } from './DraftParts';
import { type Composer, canSend } from './useComposer';
import { LONGEST_COMMENT } from './videoComments';

/** In a lower window the keyboard leaves room for the text field only. */
const LOW_WINDOW = 500;

/** Where a comment is written, at the bottom of the sheet. */
export function CommentsFooter({ composer }: { composer: Composer }) {
  useUiLanguage();
  const { theme, resolvedMode } = useTheme();
  const draft = useStore(composer.draft);
  const isArriving = useStore(composer.arriving);
  const { height } = useWindowDimensions();
  const isCompact = useKeyboardShown() && height < LOW_WINDOW;
  const Input = useContext(FieldInputContext) as typeof TextInput;
  const input = useRef<TextInputInstance>(null);
  const growing = useGrowingInput(input);
  const [isFocused, setIsFocused] = useState(false);

  const target = draft.edited ?? draft.answered;
  useEffect(() => {
    if (target) input.current?.focus();
  }, [target]);

  const placeholder = uiText(draft.answered ? 'Escribe una respuesta...' : 'Añade un comentario...');
  const isReady = canSend(draft, isArriving);
  const send = async () => {
    await composer.send();
    const isSent = !canSend(composer.draft.get(), composer.arriving.get());
    if (isSent) returnToField(input.current);
  };
  return (
    <View style={styles.composer}>
      <DraftContext draft={draft} composer={composer} compact={isCompact} />
      {!isCompact && <DraftPreview draft={draft} composer={composer} isArriving={isArriving} />}
      {draft.isPanelOpen && !draft.edited && <EmojiPanel draft={draft} composer={composer} />}
      <View style={styles.line}>
        <Input
          ref={input}
          multiline
          {...sendOnEnter(isReady ? composer.send : undefined)}
          value={draft.text}
          onChangeText={(text) => composer.draft.update({ text })}
          onFocus={() => {
            setIsFocused(true);
            composer.draft.update({ isPanelOpen: false });
          }}
          onBlur={() => setIsFocused(false)}
          editable={!draft.busy}
          maxLength={LONGEST_COMMENT}
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={theme.secondaryText}
          keyboardAppearance={resolvedMode}
          style={[
            styles.input,
            growing,
            isCompact && styles.lowInput,
            { color: theme.text, backgroundColor: theme.field, borderColor: isFocused ? theme.primary : theme.border },
          ]}
        />
        <Tap
          label={uiText('Enviar comentario')}
          disabled={!isReady}
          onPress={send}
          style={[styles.send, !isReady && styles.dimmed]}
        >
          {draft.busy ? <VeskLoader color={ON_FILL} /> : <Icon name="arrow-up" size={22} color={ON_FILL} />}
        </Tap>
      </View>
      {!isCompact && <ComposerTools draft={draft} composer={composer} />}
    </View>
  );
}

const styles = StyleSheet.create({
  composer: { gap: 4, marginVertical: -4 },
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  // The border shows the focus, in place of a browser's own ring.
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    maxHeight: 92,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 22,
    borderWidth: 1,
    fontSize: 16,
    lineHeight: 22,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  lowInput: { maxHeight: 44 },
  send: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VESK_PRIMARY,
  },
  dimmed: { opacity: 0.4 },
});
