import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';

/** Lies over the page while the next video is being prepared. */
export function MoveCover({ top, onClose }: { top: number; onClose: () => void }) {
  useUiLanguage();
  return (
    <View style={styles.cover}>
      <IconButton
        icon="close"
        label="Cerrar reproductor"
        onPress={onClose}
        color="#FFFFFF"
        style={[styles.close, { top: top + 10 }]}
      />
      <VeskLoader size="large" color="#6D28FF" />
      <Text style={styles.title}>Korvex</Text>
      <Text style={styles.text}>{uiText('Preparando siguiente video...')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#000000',
  },
  close: { position: 'absolute', left: 14 },
  title: { marginTop: 18, color: '#FFFFFF', fontSize: 20, fontWeight: '700' },
  text: { marginTop: 6, color: '#B5B5C0', fontSize: 14 },
});
