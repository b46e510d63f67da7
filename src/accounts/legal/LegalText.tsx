import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { webOrigin } from '@/platform/buildSettings';
import { openAddress } from '@/platform/links/openAddress';
import { LEGAL_VERSION } from '@/records/legal';
import { type LegalKind, type LegalLanguage, legalPolicy } from '@/records/legalDocuments';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  kind: LegalKind;
  language: LegalLanguage;
  onError: (text: string) => void;
}

/** One document, all of it in its own language, whatever the interface speaks. */
export function LegalText({ kind, language, onError }: Props) {
  const { theme } = useTheme();
  const { title, intro, sections } = legalPolicy[language][kind];
  const webLink = uiText('Ver documento en la web', undefined, language);
  const linkColor = theme.accent;
  const openOnWeb = () =>
    openAddress(`${webOrigin()}/${kind}.html`).catch(() => onError('No se pudo abrir el enlace.'));
  return (
    <View accessibilityLanguage={language}>
      <Text role="heading" aria-level={1} style={[styles.title, { color: theme.text }]}>
        {title}
      </Text>
      <Text style={[styles.date, { color: theme.secondaryText }]}>
        {uiText('Actualización', undefined, language)} · {LEGAL_VERSION}
      </Text>
      <Text style={[styles.text, { color: theme.text }]}>{intro}</Text>
      {sections.map(([heading, text]) => (
        <View key={heading} style={styles.section}>
          <Text role="heading" aria-level={2} style={[styles.heading, { color: theme.text }]}>
            {heading}
          </Text>
          <Text style={[styles.text, { color: theme.secondaryText }]}>{text}</Text>
        </View>
      ))}
      <Tap role="link" label={webLink} onPress={openOnWeb} style={styles.webLink}>
        <Text style={[styles.webLinkText, { color: linkColor }]}>{webLink}</Text>
        <Icon name="open-outline" size={16} color={linkColor} />
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 28, lineHeight: 34, fontWeight: '800', letterSpacing: -0.4 },
  date: { marginTop: 6, marginBottom: 18, fontSize: 13 },
  section: { marginTop: 24 },
  heading: { marginBottom: 6, fontSize: 17, lineHeight: 23, fontWeight: '700' },
  text: { fontSize: 15, lineHeight: 23 },
  webLink: {
    minHeight: 44,
    marginTop: 20,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
  },
  webLinkText: { fontSize: 14, fontWeight: '600' },
});
