import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { PrimaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { useTheme } from '@/shell/theme/useTheme';
import type { HelpMessage } from './accountHelpRequest';
import { HelpLink } from './HelpLink';
import type { AccountHelp } from './useAccountHelp';

export function HelpConversation({ help }: { help: AccountHelp }) {
  const { theme } = useTheme();
  const { email, messages, text, setText, busy, send, turnBack } = help;
  return (
    <View style={styles.conversation}>
      <Text style={[styles.email, { color: theme.text }]}>{email}</Text>
      {messages.map((message) => (
        <Bubble key={message.id} message={message} />
      ))}
      <TextField
        label="Cuéntanos qué pasó"
        hideLabel
        multiline
        placeholder="Cuéntanos qué pasó"
        value={text}
        onChangeText={setText}
        maxLength={4000}
        editable={!busy}
      />
      <PrimaryButton title="Enviar mensaje a administración" disabled={busy || !text.trim()} onPress={send} />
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
      <Text style={[styles.sender, { color }]}>{uiText(isOwn ? 'Tú' : 'Soporte')}</Text>
      <Text style={[styles.text, { color }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  conversation: { gap: 12 },
  email: { fontSize: 14, fontWeight: '600' },
  bubble: { maxWidth: '85%', paddingHorizontal: 14, paddingVertical: 10, borderRadius: 18 },
  own: { alignSelf: 'flex-end', borderBottomRightRadius: 6 },
  theirs: { alignSelf: 'flex-start', borderBottomLeftRadius: 6 },
  sender: { marginBottom: 2, fontSize: 11, fontWeight: '700', opacity: 0.8 },
  text: { fontSize: 15, lineHeight: 21 },
});
