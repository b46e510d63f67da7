import type * as Native from './reduceMotion';

// react-native-web keeps its listeners by their source text: removing one of two equal ones removes the other.
const query = () => window.matchMedia('(prefers-reduced-motion: reduce)');

export const readReduceMotion: typeof Native.readReduceMotion = async () => query().matches;

export const onReduceMotion: typeof Native.onReduceMotion = (listener) => {
  const media = query();
  const report = () => listener(media.matches);
  media.addEventListener('change', report);
  return () => media.removeEventListener('change', report);
};
