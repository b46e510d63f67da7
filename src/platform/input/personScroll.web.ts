import type * as Native from './personScroll';

export const onPersonScroll: typeof Native.onPersonScroll = (listener) => {
  const report = () => listener();
  // The input events that start a scroll. react-native-web forwards all of them.
  const inputs: object = { onWheel: report, onTouchMove: report, onKeyDown: report };
  return inputs;
};
