import { StyleSheet, View } from 'react-native';
import { sendOnEnter } from '@/platform/input/sendKey';
import { PrimaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { HelpMessage } from './accountHelpRequest';
import { HelpLink } from './HelpLink';
import type { AccountHelp } from './useAccountHelp';

export function HelpConversation({ help }: { help: AccountHelp }) {
  const { email, messages, text, setText, busy, send, turnBack } = help;
  const canSend = !busy && text.trim() !== '';
  return (
    <View style={styles.conversation}>
      <AppText variant="callout" weight="semibold">
        {email}
      </AppText>
      {messages.map((message) => (
        <Bubble key={message.id} message={message} />
      ))}
      <TextField
        label="Cuéntanos qué pasó"
        hideLabel
        multiline
        {...sendOnEnter(canSend ? send : undefined)}
        placeholder="Cuéntanos qué pasó"
        value={text}
        onChangeText={setText}
        maxLength={4000}
        editable={!busy}
      />
      <PrimaryButton title="Enviar mensaje a administración" disabled={!canSend} onPress={send} />
      <HelpLink title="Cerrar conversación segura" disabled={busy} onPress={turnBack} />
    </View>
  );
}

function Bubble({ message: { sender, text } }: { message: HelpMessage }) {
  const { theme } = useTheme();
  const isOwn = sender === 'user';
  const color = isOwn ? '#FFFFFF' : theme.text;
  return (
    <View
      style={[
        styles.bubble,
        isOwn ? styles.own : styles.theirs,
        { backgroundColor: isOwn ? theme.primary : theme.field },
      ]}
    >
      <AppText phrase={isOwn ? 'Tú' : 'Soporte'} variant="tiny" weight="bold" style={[styles.sender, { color }]} />
      <AppText style={{ color }}>{text}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  conversation: { gap: 12 },
  bubble: { maxWidth: '85%', paddingHorizontal: 14, paddingVertical: 10, borderRadius: 18 },
  own: { alignSelf: 'flex-end', borderBottomRightRadius: 6 },
  theirs: { alignSelf: 'flex-start', borderBottomLeftRadius: 6 },
  sender: { marginBottom: 2, opacity: 0.8 },
});
