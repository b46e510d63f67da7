import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { ModalWindow } from '@/shell/layout/ModalWindow';
import { Picture } from '@/shell/media/Picture';
import { ON_FILL, STAGE } from '@/shell/theme/palettes';

interface AvatarViewerProps {
  picture: string | undefined;
  fallback: ReactNode;
  onClose: () => void;
}

/** A profile picture on the whole screen. A press beside it closes it. */
export function AvatarViewer({ picture, fallback, onClose }: AvatarViewerProps) {
  const { top, right } = useSafeAreaInsets();
  const name = uiText('Foto de perfil');
  return (
    <ModalWindow visible statusBarTranslucent animationType="fade" aria-label={name} onRequestClose={onClose}>
      <StatusBar style="light" />
      <View style={styles.page}>
        <IconButton
          icon="close"
          label="Cerrar foto"
          onPress={onClose}
          color={ON_FILL}
          style={[styles.close, { top: top + 10, right: right + 16 }]}
        />
        <Tap label="" aria-hidden tabIndex={-1} onPress={onClose} style={styles.fill} />
        <View style={styles.box}>
          <Picture source={picture} alt={name} fallback={fallback} contentFit="contain" style={styles.fill} />
        </View>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: STAGE },
  fill: { position: 'absolute', inset: 0 },
  box: { height: '78%', alignItems: 'center', justifyContent: 'center' },
  close: { position: 'absolute', zIndex: 1, borderRadius: 20, backgroundColor: 'rgba(60, 60, 66, 0.7)' },
});
