import type * as Native from './doublePress';

/** Browsers count the clicks themselves, by the system's double-click speed. */
export const isSecondPress: typeof Native.isSecondPress = (event) => {
  const click: unknown = event?.nativeEvent;
  return click instanceof MouseEvent && click.detail === 2;
};
