import { useCallback, useMemo, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { onPersonScroll } from '@/platform/input/personScroll';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import {
  beginHomeHeaderDrag,
  createHomeHeaderScroll,
  endHomeHeaderDrag,
  homeHeaderMomentum,
  updateHomeHeaderScroll,
} from './headerScroll';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

const HIDE_DURATION = 180;
const SHOW_DURATION = 160;

/** Moves the header out of the way while somebody scrolls down, and back as soon as they scroll up. */
export function useHeaderScroll(height: number, onPersonScrolls: () => void) {
  const [hidden] = useState(() => new Animated.Value(0));
  const isHidden = useRef(false);
  const scroll = useRef(createHomeHeaderScroll());
  const isBrowserScroll = useRef(false);

  const slide = useCallback(
    (hide: boolean) => {
      if (isHidden.current === hide) return;
      isHidden.current = hide;
      const duration = hide ? HIDE_DURATION : SHOW_DURATION;
      Animated.timing(hidden, { toValue: Number(hide), duration, useNativeDriver: NATIVE_DRIVER }).start();
    },
    [hidden],
  );
  const show = useCallback(() => {
    scroll.current = createHomeHeaderScroll();
    isBrowserScroll.current = false;
    slide(false);
  }, [slide]);

  const listProps = useMemo(() => {
    const follow = ({ nativeEvent }: ScrollEvent) => {
      const { state, action } = updateHomeHeaderScroll(scroll.current, nativeEvent, isBrowserScroll.current);
      scroll.current = state;
      if (action) slide(action === 'hide');
    };
    const fling = (active: boolean) => (event: ScrollEvent) => {
      scroll.current = homeHeaderMomentum(scroll.current, event.nativeEvent, active);
    };
    return {
      ...onPersonScroll((drag) => {
        if (drag) scroll.current = beginHomeHeaderDrag(drag.nativeEvent);
        else isBrowserScroll.current = true;
        onPersonScrolls();
      }),
      onScroll: follow,
      onScrollEndDrag: () => {
        scroll.current = endHomeHeaderDrag(scroll.current);
      },
      onMomentumScrollBegin: fling(true),
      onMomentumScrollEnd: fling(false),
      onScrollToTop: show,
    };
  }, [slide, show, onPersonScrolls]);

  const translateY = hidden.interpolate({ inputRange: [0, 1], outputRange: [0, -height] });
  return { show, listProps, headerStyle: { transform: [{ translateY }] } };
}
