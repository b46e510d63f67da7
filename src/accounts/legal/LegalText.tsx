/*
 * Renders one legal document from the policy data: title, version, introduction, sections and a
 * link to its web page. The `language` prop picks the document and is also passed to uiText for
 * the few words around it. Following the link opens an address built from the document's kind; a
 * failure to open is caught and reported through onError, for the parent to display.
 */
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { webOrigin } from '@/platform/buildSettings';
import { openAddress } from '@/platform/links/openAddress';
import { LEGAL_VERSION } from '@/records/legal';
import { type LegalKind, type LegalLanguage, legalPolicy } from '@/records/legalDocuments';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  kind: LegalKind;
  language: LegalLanguage;
  /**
   * Receives the phrase as written in the code; LegalError hands it to AppText as its `phrase`.
   */
  onError: (text: string) => void;
}

/** One document, all of it in its own language, whatever the interface speaks. */
export function LegalText({ kind, language, onError }: Props) {
  const { theme } = useTheme();
  // Each section is a pair of heading and text. The heading is the React key further down, so it
  // must be unique within a document.
  const { title, intro, sections } = legalPolicy[language][kind];
  const webLink = uiText('Ver documento en la web', undefined, language);
  const linkColor = theme.accent;
  // The kind is the file name: 'terms' opens `/terms.html` on the web origin, whichever language
  // is being read. Adding a kind therefore needs a page of that name.
  const openOnWeb = () =>
    openAddress(`${webOrigin()}/${kind}.html`).catch(() => onError('No se pudo abrir el enlace.'));
  return (
    // A browser knows the language as `lang`.
    <View accessibilityLanguage={language} {...{ lang: language }}>
      <AppText role="heading" aria-level={1} variant="display" style={styles.title}>
        {title}
      </AppText>
      <AppText variant="note" color="secondaryText" style={styles.date}>
        {uiText('Actualización', undefined, language)} · {LEGAL_VERSION}
      </AppText>
      <AppText style={styles.text}>{intro}</AppText>
      {sections.map(([heading, text]) => (
        <View key={heading} style={styles.section}>
          <AppText role="heading" aria-level={2} variant="heading" style={styles.heading}>
            {heading}
          </AppText>
          <AppText color="secondaryText" style={styles.text}>
            {text}
          </AppText>
        </View>
      ))}
      <Tap role="link" label={webLink} onPress={openOnWeb} style={styles.webLink}>
        <AppText variant="callout" weight="semibold" color="accent">
          {webLink}
        </AppText>
        <Icon name="open-outline" size={16} color={linkColor} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { letterSpacing: -0.4 },
  date: { marginTop: 6, marginBottom: 18 },
  section: { marginTop: 24 },
  heading: { marginBottom: 6 },
  text: { lineHeight: 23 },
  webLink: {
    minHeight: 44,
    marginTop: 20,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
  },
});
