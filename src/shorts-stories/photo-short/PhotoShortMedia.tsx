import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { photoShortImages } from '@/services/content/photoShorts';
import { SideScroller } from '@/shell/lists/SideScroller';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { SCRIM, STAGE } from '@/shell/theme/palettes';

/** The photos of a photo short, one at a time. */
export function PhotoShortMedia({ images, height }: { images: readonly string[]; height: number }) {
  const photos = photoShortImages(images);
  const [width, setWidth] = useState(320);
  const [page, setPage] = useState(0);
  const index = Math.min(page, photos.length - 1);

  // Another width starts again at the first photo: the old offset would lie between two of them.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (!layout.width || layout.width === width) return;
    setWidth(layout.width);
    setPage(0);
  };
  return (
    <View style={[styles.viewer, { height }]} onLayout={measure}>
      {photos.length === 0 ? (
        <AppText phrase="Tus fotos estarán disponibles al terminar la revisión." color="onFill" centered />
      ) : (
        <SideScroller
          key={width}
          pagingEnabled
          directionalLockEnabled
          nestedScrollEnabled
          tabIndex={0}
          scrollEventThrottle={50}
          onScroll={({ nativeEvent }) => setPage(Math.max(0, Math.round(nativeEvent.contentOffset.x / width)))}
        >
          {photos.map((photo, place) => (
            <View key={photo} style={{ width, height }}>
              {Math.abs(place - index) <= 1 && (
                <Picture source={photo} contentFit="contain" style={StyleSheet.absoluteFill} />
              )}
            </View>
          ))}
        </SideScroller>
      )}
      {photos.length > 1 && (
        <View style={styles.overlay}>
          <AppText variant="caption" weight="bold" color="onFill" style={[styles.plate, styles.counter]}>
            {`${index + 1}/${photos.length}`}
          </AppText>
          <View style={styles.plate}>
            <View style={styles.dots}>
              {photos.map((photo, place) => (
                <View key={photo} style={[styles.dot, place === index && styles.current]} />
              ))}
            </View>
            <AppText phrase="Desliza para ver las fotos" variant="tiny" color="onFill" centered>
              {' ↔'}
            </AppText>
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  viewer: { justifyContent: 'center', borderRadius: 20, overflow: 'hidden', backgroundColor: STAGE },
  overlay: {
    position: 'absolute',
    inset: 16,
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'none',
  },
  plate: { paddingHorizontal: 10, paddingVertical: 5, borderRadius: 12, backgroundColor: SCRIM },
  counter: { alignSelf: 'flex-end' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 5, paddingVertical: 4 },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: 'rgba(255, 255, 255, 0.5)' },
  current: { width: 14, backgroundColor: '#A779FF' },
});
