import { useRef } from 'react';
import { type ScrollViewInstance, StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { openAddress } from '@/platform/links/openAddress';
import { mailAddress } from '@/platform/links/openableAddress';
import { SUPPORT_EMAIL } from '@/records/supportMailbox';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { FormScroll } from '@/shell/layout/FormScroll';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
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
    <Page title={`Korvex · ${uiText('Soporte')}`} fallback="/(auth)/login">
      <FormScroll
        ref={page}
        contentContainerStyle={styles.column}
        onContentSizeChange={() => {
          if (inConversation) page.current?.scrollToEnd({ animated: false });
        }}
      >
        {!inConversation && <IconMark name="chatbubbles-outline" />}
        <AppText phrase="Ayuda con mi cuenta" role="heading" weight="bold" centered style={styles.title} />
        <AppText
          phrase="¿Tu cuenta está bloqueada o necesitas una revisión? Verifica tu correo para contactar con administración. Esta vía no reactiva la cuenta."
          variant="callout"
          color="secondaryText"
          centered
          style={styles.intro}
        />
        {inConversation ? <HelpConversation help={help} /> : <HelpAccess help={help} />}
        {help.busy && <VeskLoader style={styles.loader} />}
        {help.notice !== '' && (
          <AppText
            phrase={help.notice}
            role="alert"
            variant="note"
            style={[styles.notice, { color: theme.text, backgroundColor: theme.field }]}
          />
        )}
        <Tap role="link" label={mailLink} onPress={writeMail} style={styles.mail}>
          <AppText variant="note" weight="semibold" color="accent" centered>
            {mailLink}
          </AppText>
        </Tap>
      </FormScroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: 20, paddingBottom: 40 },
  title: { marginTop: 16, fontSize: 26, lineHeight: 32 },
  intro: { maxWidth: 420, marginTop: 8, marginBottom: 24 },
  loader: { marginTop: 18 },
  notice: { marginTop: 18, padding: 14, borderRadius: 12, overflow: 'hidden' },
  mail: { minHeight: 44, marginTop: 18, alignItems: 'center', justifyContent: 'center' },
});
