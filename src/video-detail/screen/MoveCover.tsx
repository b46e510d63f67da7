import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';

/** Lies over the page while the next video is being prepared. */
export function MoveCover({ top, onClose }: { top: number; onClose: () => void }) {
  useUiLanguage();
  return (
    <View style={styles.cover}>
      <Tap label={uiText('Cerrar reproductor')} onPress={onClose} style={[styles.close, { top: top + 8 }]}>
        <Icon name="close" size={26} color="#FFFFFF" />
      </Tap>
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
  close: { position: 'absolute', left: 12, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: 18, color: '#FFFFFF', fontSize: 20, fontWeight: '700' },
  text: { marginTop: 6, color: '#B5B5C0', fontSize: 14 },
});
