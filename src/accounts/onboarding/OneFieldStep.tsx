/*
 * Lays out a page with a heading, one text field and a button, and runs the caller's onSubmit with
 * what was entered. The keyboard's go key and the button start the same action; while it runs, the
 * field can't be edited and the button is busy. Moving on after success is up to the caller, while
 * a rejection is caught here and shown as an alert.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PrimaryButton } from '@/shell/controls/Button';
import { TextField, type TextFieldProps } from '@/shell/controls/TextField';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { FormScroll } from '@/shell/layout/FormScroll';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  title: string;
  placeholder: string;
  button: string;
  /**
   * Spread last onto the field, so it overrides the props set here, `value` and `onChangeText`
   * included.
   */
  input?: Partial<TextFieldProps>;
  /** Gets the trimmed text; what was typed stays when it fails. */
  onSubmit: (text: string) => Promise<void>;
}

/** A page that asks for one thing. */
export function OneFieldStep({ title, placeholder, button, input, onSubmit }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const [text, setText] = useState('');
  const { working: saving, run: submit } = useWorking(async () => {
    const entered = text.trim();
    // Blank input ends quietly: three spaces trim to an empty string, and onSubmit isn't called.
    if (!entered) return;
    try {
      await onSubmit(entered);
    } catch {
      showAlert('Error', 'No pudimos guardar los cambios. Inténtalo de nuevo.');
    }
  });

  return (
    <SafeAreaView style={[styles.page, { backgroundColor: theme.background }]}>
      <FormScroll contentContainerStyle={styles.content}>
        <AppText phrase={title} role="heading" weight="heavy" centered style={styles.title} />
        <TextField
          label={placeholder}
          hideLabel
          placeholder={placeholder}
          value={text}
          onChangeText={setText}
          editable={!saving}
          returnKeyType="go"
          onSubmitEditing={submit}
          {...input}
        />
        <PrimaryButton title={button} busy={saving} onPress={submit} />
      </FormScroll>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    width: '100%',
    maxWidth: 440,
    alignSelf: 'center',
    gap: 20,
    padding: 24,
  },
  title: { fontSize: 26, lineHeight: 32 },
});
