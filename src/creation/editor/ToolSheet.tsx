import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { ModalWindow } from '@/shell/layout/ModalWindow';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  title: string;
  slides: boolean;
  onClose: () => void;
  /** Told how far below the top of the window the sheet begins. */
  onTop: (top: number) => void;
  children: ReactNode;
}

/** The frame of the editor's tools. It is no `Sheet` of the kit: their backdrop is too dark to judge a filter through. */
export function ToolSheet({ title, slides, onClose, onTop, children }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <>
      <View style={styles.shade} />
      <ModalWindow
        transparent
        statusBarTranslucent
        navigationBarTranslucent
        animationType={slides ? 'slide' : 'none'}
        aria-label={uiText(title)}
        onRequestClose={onClose}
      >
        <KeyboardAvoidingView behavior="padding" style={styles.window}>
          <View onLayout={({ nativeEvent }) => onTop(nativeEvent.layout.height)} style={styles.window}>
            <Tap label={uiText('Cerrar herramienta')} tabIndex={-1} onPress={onClose} style={styles.window} />
          </View>
          <View style={[styles.sheet, { backgroundColor: theme.card, paddingBottom: Math.max(bottom, 16) }]}>
            <View style={styles.head}>
              <AppText phrase={title} role="heading" variant="heading" style={styles.title} />
              <Tap label={uiText('Listo')} onPress={onClose}>
                <AppText phrase="Listo" weight="bold" color="accent" />
              </Tap>
            </View>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
              {children}
            </ScrollView>
          </View>
        </KeyboardAvoidingView>
      </ModalWindow>
    </>
  );
}

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.12)' },
  window: { flex: 1, minHeight: 96 },
  sheet: {
    flexShrink: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 720,
    maxHeight: '75%',
    borderTopLeftRadius: 26,
    borderTopRightRadius: 26,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 20, paddingBottom: 14 },
  title: { flex: 1 },
  content: { gap: 14, paddingHorizontal: 20, paddingVertical: 2 },
});
