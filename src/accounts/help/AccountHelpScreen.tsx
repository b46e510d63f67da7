import { useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { openAddress } from '@/platform/links/openAddress';
import { mailAddress } from '@/platform/links/openableAddress';
import { SUPPORT_EMAIL } from '@/records/supportMailbox';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { ScreenHeader } from '@/shell/controls/ScreenHeader';
import { Tap } from '@/shell/controls/Tap';
import { FormScroll } from '@/shell/layout/FormScroll';
import { useTheme } from '@/shell/theme/useTheme';
import { IconMark } from '../parts/IconMark';
import { HelpAccess } from './HelpAccess';
import { HelpConversation } from './HelpConversation';
import { useAccountHelp } from './useAccountHelp';

/** The way to a human for people who can't sign in. */
export function AccountHelpScreen({ email }: { email: string }) {
  useUiLanguage();
  const { theme } = useTheme();
  const help = useAccountHelp(email);
  const page = useRef<ScrollViewInstance>(null);
  const inConversation = help.step === 'conversation';
  const mailLink = uiText('También puedes escribir a {{email}}', { email: SUPPORT_EMAIL });
  const writeMail = () =>
    openAddress(mailAddress(SUPPORT_EMAIL)).catch(() =>
      help.setNotice(uiText('No se pudo abrir el correo. Escribe a {{email}}.', { email: SUPPORT_EMAIL })),
    );
  return (
    <View style={[styles.page, { backgroundColor: theme.background }]}>
      <ScreenHeader title={`Korvex · ${uiText('Soporte')}`} fallback="/(auth)/login" />
      <FormScroll
        ref={page}
        contentContainerStyle={styles.column}
        onContentSizeChange={() => {
          if (inConversation) page.current?.scrollToEnd({ animated: false });
        }}
      >
        {!inConversation && <IconMark name="chatbubbles-outline" />}
        <Text role="heading" style={[styles.title, { color: theme.text }]}>
          {uiText('Ayuda con mi cuenta')}
        </Text>
        <Text style={[styles.intro, { color: theme.secondaryText }]}>
          {uiText(
            '¿Tu cuenta está bloqueada o necesitas una revisión? Verifica tu correo para contactar con administración. Esta vía no reactiva la cuenta.',
          )}
        </Text>
        {inConversation ? <HelpConversation help={help} /> : <HelpAccess help={help} />}
        {help.busy && <VeskLoader style={styles.loader} />}
        {help.notice !== '' && (
          <Text role="alert" style={[styles.notice, { color: theme.text, backgroundColor: theme.field }]}>
            {uiText(help.notice)}
          </Text>
        )}
        <Tap role="link" label={mailLink} onPress={writeMail} style={styles.mail}>
          <Text style={[styles.mailText, { color: theme.accent }]}>{mailLink}</Text>
        </Tap>
      </FormScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: 20, paddingBottom: 40 },
  title: { marginTop: 16, fontSize: 26, lineHeight: 32, fontWeight: '700', textAlign: 'center' },
  intro: { maxWidth: 420, marginTop: 8, marginBottom: 24, fontSize: 14, lineHeight: 21, textAlign: 'center' },
  loader: { marginTop: 18 },
  notice: { marginTop: 18, padding: 14, borderRadius: 12, overflow: 'hidden', fontSize: 13, lineHeight: 19 },
  mail: { minHeight: 44, marginTop: 18, alignItems: 'center', justifyContent: 'center' },
  mailText: { fontSize: 13, fontWeight: '600', textAlign: 'center' },
});
