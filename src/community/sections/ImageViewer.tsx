import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/shell/controls/IconButton';
import { ModalWindow } from '@/shell/layout/ModalWindow';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM, STAGE } from '@/shell/theme/palettes';
import { PicturePager } from '../card/PicturePager';

interface ImageViewerProps {
  visible: boolean;
  images: readonly string[];
  initialIndex?: number;
  onClose: () => void;
}

/** Pictures on the whole screen, one to a page. */
export function ImageViewer({ visible, ...pages }: ImageViewerProps) {
  if (pages.images.length === 0) return null;
  return (
    <ModalWindow visible={visible} animationType="fade" statusBarTranslucent onRequestClose={pages.onClose}>
      <Pages {...pages} />
    </ModalWindow>
  );
}

function Pages({ images, initialIndex = 0, onClose }: Omit<ImageViewerProps, 'visible'>) {
  const { top } = useSafeAreaInsets();
  const [page, setPage] = useState(initialIndex);
  return (
    <>
      <PicturePager images={images} page={page} onPage={setPage} onPress={onClose} style={styles.stage} />
      <View pointerEvents="box-none" style={[styles.bar, { top: top + 12 }]}>
        <AppText variant="callout" weight="bold" color="onFill" style={styles.counter}>
          {`${page + 1} / ${images.length}`}
        </AppText>
        <IconButton icon="close" label="Cerrar" color={ON_FILL} onPress={onClose} style={styles.close} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1, backgroundColor: STAGE },
  bar: {
    position: 'absolute',
    left: 16,
    right: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  counter: { paddingHorizontal: 12, paddingVertical: 6, borderRadius: 16, overflow: 'hidden', backgroundColor: SCRIM },
  close: { backgroundColor: SCRIM },
});
