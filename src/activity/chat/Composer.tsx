import { useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useGrowingInput } from '@/platform/input/growingInput';
import { sendOnEnter } from '@/platform/input/sendKey';
import type { Draft } from '@/services/drafts';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { useLongWait } from '@/shell/feedback/useLongWait';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { useTheme } from '@/shell/theme/useTheme';
import { useStore } from '@/state/Store';
import { LONGEST_MESSAGE } from './chatMessage';
import type { MessageDraft } from './useSend';

interface Props {
  draft: Draft<MessageDraft>;
  label: string;
  placeholder: string;
  icon: IconName;
  editable?: boolean;
  /** The conversation takes messages. */
  isReady: boolean;
  isSending: boolean;
  send: () => void;
}

/** Where a message is written. One that the server refuses comes back, above what was typed meanwhile. */
export function Composer({ draft, label, placeholder, icon, editable, isReady, isSending, send }: Props) {
  useUiLanguage();
  const { theme, resolvedMode } = useTheme();
  const input = useRef<TextInputInstance>(null);
  const growing = useGrowingInput(input);
  const { text } = useStore(draft);
  const [isFocused, setIsFocused] = useState(false);
  const isBlank = text.trim() === '';
  const canSend = isReady && !isSending && !isBlank;
  const isSlow = useLongWait(isSending);

  const submit = () => {
    send();
    // In a browser the button has taken the focus, and with it the keyboard.
    input.current?.focus();
  };

  return (
    <View style={styles.composer}>
      <TextInput
        ref={input}
        multiline
        // Enter begins a new line while another message is on its way, or the next ones would run together.
        {...(isSending && !isBlank ? {} : sendOnEnter(canSend ? submit : undefined))}
        value={text}
        onChangeText={(typed) => draft.update({ text: typed })}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
        editable={editable}
        maxLength={LONGEST_MESSAGE}
        aria-label={uiText(label)}
        placeholder={uiText(placeholder)}
        placeholderTextColor={theme.secondaryText}
        keyboardAppearance={resolvedMode}
        style={[
          styles.input,
          growing,
          { color: theme.text, backgroundColor: theme.field, borderColor: isFocused ? theme.primary : theme.border },
        ]}
      />
      <Tap
        label={uiText('Enviar lo escrito')}
        onPress={submit}
        disabled={!canSend}
        style={[styles.send, { backgroundColor: theme.primary }, !canSend && styles.dimmed]}
      >
        {isSlow ? <VeskLoader size={20} color={theme.onFill} /> : <Icon name={icon} size={20} color={theme.onFill} />}
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  composer: { flexDirection: 'row', alignItems: 'flex-end', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  // The border shows the focus, in place of a browser's own ring.
  input: {
    flex: 1,
    minHeight: 44,
    maxHeight: 132,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 22,
    borderWidth: 1,
    fontSize: 16,
    lineHeight: 22,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  send: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  dimmed: { opacity: 0.4 },
});
