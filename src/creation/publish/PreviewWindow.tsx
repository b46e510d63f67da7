import { StatusBar } from 'expo-status-bar';
import { useRef } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/shell/controls/IconButton';
import { ModalWindow } from '@/shell/layout/ModalWindow';
import { ClipView } from '@/shell/media/ClipView';
import { ON_FILL, SCRIM, STAGE } from '@/shell/theme/palettes';
import type { ChosenVideo } from './chosenVideo';

interface Props {
  video: ChosenVideo;
  onClose: () => void;
}

/** Plays what viewers will see of the video, and closes where that ends. */
export function PreviewWindow({ video: { address, start, end }, onClose }: Props) {
  const { top, right } = useSafeAreaInsets();
  const closeAtEnd = (seconds: number) => end > start && seconds * 1000 >= end && onClose();
  return (
    <ModalWindow visible animationType="slide" presentationStyle="fullScreen" onRequestClose={onClose}>
      <StatusBar style="light" />
      <View style={styles.page}>
        <ClipView
          uri={address}
          playing
          controls
          startAt={start / 1000}
          progressEvery={0.1}
          onProgress={closeAtEnd}
          style={styles.video}
        />
        <View {...useUnofferedTouch(onClose)} style={[styles.corner, { top: top + 12, right: right + 16 }]}>
          <IconButton icon="close" label="Cerrar vista previa" onPress={onClose} color={ON_FILL} style={styles.close} />
        </View>
      </View>
    </ModalWindow>
  );
}

/**
 * For the `View` around a button beside the platform's own seek bar. Android doesn't tell when a finger leaves that bar, so
 * React Native takes the next touch for a second finger and doesn't offer it to the button.
 */
function useUnofferedTouch(onTouch: () => void): Pick<ViewProps, 'onStartShouldSetResponderCapture' | 'onTouchEnd'> {
  const isOffered = useRef(false);
  return {
    onStartShouldSetResponderCapture() {
      isOffered.current = true;
      return false;
    },
    onTouchEnd() {
      if (!isOffered.current) onTouch();
      isOffered.current = false;
    },
  };
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: STAGE },
  video: { flex: 1 },
  corner: { position: 'absolute' },
  close: { backgroundColor: SCRIM },
});
