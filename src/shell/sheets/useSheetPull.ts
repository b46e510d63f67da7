import { type GestureEventsHandlersHookType, useGestureEventsHandlersDefault } from '@gorhom/bottom-sheet';
import { useCallback } from 'react';
import { scheduleOnRN } from 'react-native-worklets';
import { ignoreNextClick } from '@/platform/input/dragEnd';

type Handlers = ReturnType<GestureEventsHandlersHookType>;

/** The library's handlers for pulling a sheet. Whatever the mouse pulls it by isn't pressed in the end. */
export const useSheetPull: GestureEventsHandlersHookType = () => {
  const handlers = useGestureEventsHandlersDefault();
  const start = handlers.handleOnStart;
  const handleOnStart = useCallback<Handlers['handleOnStart']>(
    (source, event) => {
      'worklet';
      scheduleOnRN(ignoreNextClick);
      start(source, event);
    },
    [start],
  );
  return { ...handlers, handleOnStart };
};
