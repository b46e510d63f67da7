/*
 * Lets the person change the app language from a dialog that opens from a small trigger.
 * LanguagePicker owns whether the dialog is open, useLanguageChange runs the change and reports
 * its progress, and LanguageDialog only draws what it is given. A choice travels from a row
 * through choose to changeAppLanguage; success closes the dialog, and failure leaves it open with
 * a message.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { changeAppLanguage } from '@/i18n/changeLanguage';
import { APP_LANGUAGES, type AppLanguage, languageInfo } from '@/i18n/languages';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { useWorking } from '@/shell/controls/useWorking';
import { Icon } from '@/shell/icons/Icon';
import { ModalWindow } from '@/shell/layout/ModalWindow';
import { AppText } from '@/shell/text/AppText';
import { SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { LanguageTrigger } from '../parts/LanguageTrigger';

interface Props {
  color?: string;
  disabled?: boolean;
}

/** The current language, and the dialog with all of them behind it. */
export function LanguagePicker({ color, disabled = false }: Props) {
  const current = languageInfo(useUiLanguage());
  const { theme } = useTheme();
  const [open, setOpen] = useState(false);
  // Success closes with setOpen directly, so the check on pending in close has no say in it.
  const { pending, failed, choose, reset } = useLanguageChange(current.code, () => setOpen(false));
  // Shared by the backdrop, the close button and the system's request to close. While a change is
  // running it does nothing, so the dialog stays until the outcome is known.
  const close = () => {
    if (!pending) setOpen(false);
  };

  return (
    <>
      <LanguageTrigger
        color={color ?? theme.secondaryText}
        disabled={disabled}
        onPress={() => {
          // Clears a failure left from an earlier try, which would otherwise greet the person when
          // the dialog opens again.
          reset();
          setOpen(true);
        }}
      />
      <ModalWindow transparent animationType="fade" visible={open} onRequestClose={close}>
        <LanguageDialog current={current} pending={pending} failed={failed} onChoose={choose} onClose={close} />
      </ModalWindow>
    </>
  );
}

/**
 * Wraps the change so that choose handles its own failure: an error ends up in the failed flag and
 * isn't passed on to the row that was pressed.
 */
function useLanguageChange(current: string, onDone: () => void) {
  const [wanted, setWanted] = useState(current);
  const [failed, setFailed] = useState(false);
  const { working, run: choose } = useWorking(async (code: string) => {
    setWanted(code);
    setFailed(false);
    try {
      // Picking the language already in use changes nothing and just closes the dialog.
      if (code !== current) await changeAppLanguage(code);
      onDone();
    } catch {
      setFailed(true);
    }
  });

  // The wanted code outlives the change, so it is given out only while work is running. With 'es'
  // in use and 'en' pressed, pending is 'en' during the change and null afterwards, whether it
  // worked or failed.
  return { pending: working ? wanted : null, failed, choose, reset: () => setFailed(false) };
}

interface DialogProps {
  current: AppLanguage;
  pending: string | null;
  failed: boolean;
  onChoose: (code: string) => void;
  onClose: () => void;
}

function LanguageDialog({ current, pending, failed, onChoose, onClose }: DialogProps) {
  const { theme } = useTheme();
  // The card leaves 80 of the window's height free but may always reach 180: a height of 800 gives
  // 720, and 240 gives 180 instead of 160. A longer list scrolls inside.
  const { height } = useWindowDimensions();
  const isBusy = pending !== null;

  // The backdrop comes first so that the card is painted over it and takes its own presses. It is
  // left out of the tab order because the close button does the same for the keyboard.
  return (
    <View style={styles.window}>
      <Tap label={uiText('Cerrar')} tabIndex={-1} onPress={onClose} pressedStyle={{}} style={styles.backdrop} />
      <View
        style={[
          styles.card,
          { maxHeight: Math.max(180, height - 80), backgroundColor: theme.card, borderColor: theme.border },
        ]}
      >
        <View style={styles.header}>
          <AppText phrase="Idioma" role="heading" weight="bold" style={styles.title} />
          <IconButton icon="close" label="Cerrar" onPress={onClose} disabled={isBusy} />
        </View>
        <ScrollView role="radiogroup" aria-label={uiText('Idioma')}>
          {APP_LANGUAGES.map((language) => {
            // The check mark stays with the language in use until the change is done, while the
            // loader stands on the row that was pressed.
            const isCurrent = language.code === current.code;
            return (
              <Tap
                key={language.code}
                role="radio"
                label={language.name}
                aria-checked={isCurrent}
                disabled={isBusy}
                onPress={() => onChoose(language.code)}
                style={[styles.item, isCurrent && { backgroundColor: theme.field }]}
              >
                <AppText style={styles.flag}>{language.flag}</AppText>
                <AppText weight="medium" style={styles.name}>
                  {language.name}
                </AppText>
                {language.code === pending ? (
                  <VeskLoader size={18} />
                ) : (
                  isCurrent && <Icon name="checkmark-circle" size={20} color={theme.primary} />
                )}
              </Tap>
            );
          })}
        </ScrollView>
        {failed && (
          <AppText
            phrase="No se pudo cambiar el idioma. Inténtalo de nuevo."
            role="alert"
            variant="note"
            color="dangerText"
            style={styles.error}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: SCRIM },
  card: { width: '100%', maxWidth: 420, borderWidth: 1, borderRadius: 22, padding: 14 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 6, marginBottom: 8 },
  title: { fontSize: 18, lineHeight: 23 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingHorizontal: 12, borderRadius: 12 },
  flag: { fontSize: 20, lineHeight: 26 },
  name: { flex: 1 },
  error: { padding: 10 },
});
