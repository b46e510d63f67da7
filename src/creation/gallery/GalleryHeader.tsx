import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { useGoBack } from '@/shell/controls/useGoBack';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  title: Wording;
  isListOpen: boolean;
  closeOnly: boolean;
  isPreparing: boolean;
  onTitle: () => void;
  onImport: () => void;
}

export function GalleryHeader({ title, isListOpen, closeOnly, isPreparing, onTitle, onImport }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const goBack = useGoBack();
  return (
    <View style={[styles.header, { paddingTop: top + 6 }]}>
      <IconButton icon="close" label="Cerrar" onPress={goBack} filled />
      {!closeOnly && (
        <>
          <Tap label={uiText(title)} aria-expanded={isListOpen} onPress={onTitle} style={[styles.button, styles.title]}>
            <AppText phrase={title} variant="heading" numberOfLines={1} style={styles.text} />
            <Icon name={isListOpen ? 'chevron-up' : 'chevron-down'} size={18} color={theme.text} />
          </Tap>
          <Tap label={uiText('Importar')} disabled={isPreparing} onPress={onImport} style={styles.button}>
            <Icon name="image-outline" size={19} color={theme.accent} />
            <AppText phrase="Importar" variant="callout" weight="semibold" color="accent" />
          </Tap>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingBottom: 4 },
  button: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  title: { flexShrink: 1, marginRight: 'auto' },
  text: { flexShrink: 1 },
});
