import { useRef, useState } from 'react';
import { Pressable, type ScrollViewInstance, type StyleProp, View, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { SideScroller } from '@/shell/lists/SideScroller';
import { Picture } from '@/shell/media/Picture';

interface PicturePagerProps {
  images: readonly string[];
  /** The page on screen. The pager opens on it, and stays on it when its size changes. */
  page: number;
  onPage: (page: number) => void;
  onPress?: () => void;
  style: StyleProp<ViewStyle>;
}

/** Pictures side by side, each fitted whole into the pager. Only the one on screen and its neighbours are loaded. */
export function PicturePager({ images, page, onPage, onPress, style }: PicturePagerProps) {
  useUiLanguage();
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const scroller = useRef<ScrollViewInstance>(null);
  const pageAt = (offset: number) => Math.min(images.length - 1, Math.max(0, Math.round(offset / width)));
  const Frame = onPress ? Pressable : View;
  return (
    // A hidden tab measures 0 in a browser.
    <View style={style} onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setSize(layout)}>
      {width > 0 && (
        <SideScroller
          ref={scroller}
          pagingEnabled
          nestedScrollEnabled
          directionalLockEnabled
          scrollEventThrottle={32}
          role="group"
          aria-label={uiText('Fotos')}
          tabIndex={0}
          onContentSizeChange={() => scroller.current?.scrollTo({ x: page * width, animated: false })}
          onScroll={({ nativeEvent }) => onPage(pageAt(nativeEvent.contentOffset.x))}
        >
          {images.map((image, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the order is fixed, and a picture may stand twice.
            <Frame key={index} {...(onPress && { onPress, tabIndex: -1 })} style={{ width, height }}>
              {Math.abs(index - page) <= 1 && (
                <Picture source={image} contentFit="contain" transition={0} style={{ width, height }} />
              )}
            </Frame>
          ))}
        </SideScroller>
      )}
    </View>
  );
}
