import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import type { LegalLanguage } from '@/records/legalDocuments';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { useTheme } from '@/shell/theme/useTheme';
import { ConsentCheckbox } from './ConsentCheckbox';
import { LegalError } from './LegalError';
import { useLegalConsent } from './useLegalConsent';

interface Props {
  language: LegalLanguage;
  error: string;
  onError: (text: string) => void;
}

export function ConsentFooter({ language, error, onError }: Props) {
  const { theme } = useTheme();
  const { checked, setChecked, saving, accept, leave } = useLegalConsent(onError);
  const signOut = uiText('Cerrar sesión');
  return (
    <View style={[styles.footer, { borderColor: theme.border }]}>
      <LegalError text={error} />
      <ConsentCheckbox checked={checked} onChange={setChecked} disabled={saving} />
      <Text style={[styles.disclosure, { color: theme.secondaryText }]}>
        {uiText(
          'Al continuar aceptas los términos y confirmas que leíste la política de privacidad.',
          undefined,
          language,
        )}
      </Text>
      <PrimaryButton
        title="Aceptar y continuar"
        language={language}
        busy={saving}
        disabled={!checked}
        onPress={accept}
      />
      <Tap label={signOut} disabled={saving} onPress={leave} style={styles.leave}>
        <Text style={[styles.leaveText, { color: theme.secondaryText }]}>{signOut}</Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingTop: 10, paddingBottom: 6, borderTopWidth: StyleSheet.hairlineWidth },
  disclosure: { marginVertical: 10, fontSize: 12, lineHeight: 17 },
  leave: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  leaveText: { fontSize: 14, fontWeight: '600' },
});
