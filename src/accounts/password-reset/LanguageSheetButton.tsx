import { StyleSheet, View } from 'react-native';
import { changeAppLanguage } from '@/i18n/changeLanguage';
import { APP_LANGUAGES } from '@/i18n/languages';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { logFailure } from '@/platform/errorCode';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { Sheet } from '@/shell/sheets/Sheet';
import { useSheet } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { LanguageTrigger } from '../parts/LanguageTrigger';

/** The current language, and the sheet with all of them behind it. */
export function LanguageSheetButton({ disabled }: { disabled: boolean }) {
  const { theme } = useTheme();
  const sheet = useSheet();
  return (
    <>
      <LanguageTrigger color={theme.secondaryText} disabled={disabled} onPress={sheet.present} />
      <Sheet sheet={sheet} label={uiText('Elegir idioma')}>
        <LanguageList onClose={() => sheet.close()} />
      </Sheet>
    </>
  );
}

function LanguageList({ onClose }: { onClose: () => void }) {
  const current = useUiLanguage();
  const { theme } = useTheme();

  const choose = async (code: string) => {
    try {
      await changeAppLanguage(code);
      onClose();
    } catch (error) {
      logFailure('CHANGE LANGUAGE', error);
    }
  };

  return (
    <>
      <View style={styles.header}>
        <Icon name="language" size={24} color={theme.text} />
        <View style={styles.headings}>
          <AppText phrase="Elegir idioma" role="heading" weight="bold" style={styles.title} />
          <AppText phrase="Selecciona el idioma de la aplicación" variant="note" color="secondaryText" />
        </View>
        <IconButton icon="close" label="Cerrar" onPress={onClose} />
      </View>
      <View role="radiogroup" aria-label={uiText('Elegir idioma')}>
        {APP_LANGUAGES.map(({ code, name, flag }) => {
          const isCurrent = code === current;
          return (
            <Tap
              key={code}
              role="radio"
              label={name}
              aria-checked={isCurrent}
              onPress={() => choose(code)}
              style={styles.row}
            >
              <View style={[styles.flag, { backgroundColor: theme.field }]}>
                <AppText style={styles.flagText}>{flag}</AppText>
              </View>
              <AppText weight="medium" style={styles.name}>
                {name}
              </AppText>
              <View style={[styles.ring, { borderColor: isCurrent ? theme.primary : theme.border }]}>
                {isCurrent && <View style={[styles.dot, { backgroundColor: theme.primary }]} />}
              </View>
            </Tap>
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 12 },
  headings: { flex: 1 },
  title: { fontSize: 18, lineHeight: 24 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
  flag: { width: 38, height: 38, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  flagText: { fontSize: 20, lineHeight: 26 },
  name: { flex: 1 },
  ring: { width: 22, height: 22, borderRadius: 11, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 12, height: 12, borderRadius: 6 },
});
