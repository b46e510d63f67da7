/*
 * Shows the legal documents with a language switch, either for reading or for consent. Language,
 * document and error text are kept here: the switch and the tabs choose what LegalText renders,
 * and LegalText and the footer report failures through the same setter. With consent the back
 * button gives way to tabs and a footer, which then shows the error; when reading, the error
 * stands beneath the document. The footer is placed either at the end of the scrolled content or
 * fixed below it.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { asWritten } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { type LegalKind, type LegalLanguage, legalPolicy } from '@/records/legalDocuments';
import { Tabs } from '@/shell/controls/Tabs';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { ConsentFooter } from './ConsentFooter';
import { LegalError } from './LegalError';
import { LegalHeader } from './LegalHeader';
import { LegalText } from './LegalText';

interface Props {
  kind?: LegalKind;
  /** Asks for acceptance and shows both documents. Otherwise there is one, to be read. */
  consent?: boolean;
}

const LANGUAGES = [
  { code: 'es', name: 'Español' },
  { code: 'en', name: 'English' },
] as const;

const KINDS = ['terms', 'privacy'] as const;

/** On a lower window, or with larger letters, a fixed footer would leave the document no room. */
const ROOM_FOR_FOOTER = 700;

export function LegalScreen({ kind: firstKind = 'terms', consent = false }: Props) {
  const interfaceLanguage = useUiLanguage();
  const { theme } = useTheme();
  // Only a starting value: a later change of the interface language leaves the chosen one alone.
  // Any interface language other than Spanish starts with the English document.
  const [language, setLanguage] = useState<LegalLanguage>(interfaceLanguage === 'es' ? 'es' : 'en');
  // The prop counts on the first render only; after that the tabs decide.
  const [kind, setKind] = useState(firstKind);
  const [error, setError] = useState('');
  const { height, fontScale } = useWindowDimensions();
  // Larger letters count as a lower window. A height of 800 at scale 1 stays above the limit and
  // keeps the footer fixed; at scale 1.3 it comes to about 615, and the footer scrolls.
  const footerScrolls = height / fontScale < ROOM_FOR_FOOTER;
  // The documents exist in two languages only. What the user accepts them with speaks the interface's.
  const footerLanguage = interfaceLanguage === 'es' || interfaceLanguage === 'en' ? language : interfaceLanguage;
  // When reading, this is `false`, which React renders as nothing, so the wrappers below can hold
  // it without a check of their own.
  const footer = consent && <ConsentFooter language={footerLanguage} error={error} onError={setError} />;
  return (
    <SafeAreaView style={[styles.page, { backgroundColor: theme.background }]}>
      <LegalHeader withBack={!consent} />
      <ScrollView contentContainerStyle={styles.column}>
        <View style={[styles.languages, { backgroundColor: theme.field }]}>
          {LANGUAGES.map(({ code, name }) => {
            const isChosen = code === language;
            return (
              <Tap
                key={code}
                label={name}
                aria-pressed={isChosen}
                onPress={() => setLanguage(code)}
                style={[styles.language, isChosen && { backgroundColor: theme.primary }]}
              >
                <AppText variant="note" weight="semibold" color={isChosen ? 'onFill' : 'secondaryText'}>
                  {name}
                </AppText>
              </Tap>
            );
          })}
        </View>
        {consent && (
          <Tabs
            look="line"
            tabs={KINDS.map((key) => ({ key, label: asWritten(legalPolicy[language][key].title) }))}
            chosen={kind}
            onChoose={setKind}
            style={styles.tabs}
          />
        )}
        <LegalText kind={kind} language={language} onError={setError} />
        {!consent && <LegalError text={error} />}
        {footerScrolls && <View style={styles.end}>{footer}</View>}
      </ScrollView>
      {!footerScrolls && <View style={styles.fixedFooter}>{footer}</View>}
    </SafeAreaView>
  );
}

/**
 * The negative side margin of the tabs cancels the column's padding of 20, so their line spans the
 * whole column. The fixed footer repeats the column's maximum width and side padding to stay
 * aligned with the text.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { width: '100%', maxWidth: 800, alignSelf: 'center', padding: 20, paddingBottom: 40 },
  end: { marginTop: 24 },
  fixedFooter: { width: '100%', maxWidth: 800, alignSelf: 'center', paddingHorizontal: 20 },
  languages: { flexDirection: 'row', alignSelf: 'flex-start', marginBottom: 20, padding: 3, borderRadius: 12 },
  language: { minHeight: 36, justifyContent: 'center', paddingHorizontal: 16, borderRadius: 9 },
  tabs: { marginHorizontal: -20, marginBottom: 22 },
});
