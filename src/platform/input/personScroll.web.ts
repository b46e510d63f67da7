import type * as Native from './personScroll';

export const onPersonScroll: typeof Native.onPersonScroll = (listener) => {
  const report = () => listener();
  // What people scroll with: react-native-web passes all of these on.
  const inputs: object = { onWheel: report, onTouchMove: report, onKeyDown: report };
  return inputs;
};
