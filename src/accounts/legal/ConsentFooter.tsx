/*
 * Joins the error text, the consent box, the accept button and the way out at the foot of the
 * legal page. The hook supplies the tick and both actions; its messages go up through onError and
 * come back as the `error` prop, so the parent owns what is shown. Accepting needs a tick, and a
 * running save blocks the box and the sign-out.
 */
import { StyleSheet, View } from 'react-native';
import type { LanguageCode } from '@/i18n/languages';
import { uiText } from '@/i18n/uiText';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { ConsentCheckbox } from './ConsentCheckbox';
import { LegalError } from './LegalError';
import { useLegalConsent } from './useLegalConsent';

interface Props {
  /**
   * Reaches the disclosure and the accept button; the checkbox and the sign-out label are given no
   * language here.
   */
  language: LanguageCode;
  error: string;
  onError: (text: string) => void;
}

export function ConsentFooter({ language, error, onError }: Props) {
  const { theme } = useTheme();
  const { checked, setChecked, saving, accept, leave } = useLegalConsent(onError);
  // Serves as both the accessible label and the visible text, which therefore can't differ.
  const signOut = uiText('Cerrar sesión');
  return (
    <View style={[styles.footer, { borderColor: theme.border }]}>
      <LegalError text={error} />
      <ConsentCheckbox checked={checked} onChange={setChecked} disabled={saving} />
      <AppText variant="caption" color="secondaryText" style={styles.disclosure}>
        {uiText(
          'Al continuar aceptas los términos y confirmas que leíste la política de privacidad.',
          undefined,
          language,
        )}
      </AppText>
      <PrimaryButton
        title="Aceptar y continuar"
        language={language}
        busy={saving}
        disabled={!checked}
        onPress={accept}
      />
      <Tap label={signOut} disabled={saving} onPress={leave} style={styles.leave}>
        <AppText variant="callout" weight="semibold" color="secondaryText">
          {signOut}
        </AppText>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { paddingTop: 10, paddingBottom: 6, borderTopWidth: StyleSheet.hairlineWidth },
  disclosure: { marginVertical: 10 },
  leave: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
