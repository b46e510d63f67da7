/*
 * Derives the styles of the panel, the content and the background from one progress value, where 0
 * is the open page and 1 the mini bar.
 */
import type { Animated } from 'react-native';
import type { DetailGeometry } from './detailGeometry';

/** How the page changes while the player shrinks towards the mini bar. */
export function frameMotion(progress: Animated.Value, { target }: DetailGeometry) {
  // Clamping holds the end values outside the range. For the content's opacity, 0.27 lies midway
  // between 0.04 and 0.5 and gives 0.5.
  const follow = (points: number[], values: number[]) =>
    progress.interpolate({ inputRange: points, outputRange: values, extrapolate: 'clamp' });
  // The moves stand before the scales, so that target.x and target.y aren't shrunk too.
  return {
    panel: {
      opacity: follow([0, 0.72, 1], [1, 1, 0]),
      borderRadius: follow([0, 0.25, 1], [0, 4, 13]),
      transform: [
        { translateX: follow([0, 1], [0, target.x]) },
        { translateY: follow([0, 1], [0, target.y]) },
        { scaleX: follow([0, 1], [1, target.scaleX]) },
        { scaleY: follow([0, 1], [1, target.scaleY]) },
      ],
    },
    content: {
      opacity: follow([0, 0.04, 0.5, 1], [1, 1, 0, 0]),
      transform: [{ translateY: follow([0, 0.5, 1], [0, 12, 22]) }],
    },
    background: { opacity: follow([0, 0.12, 0.65, 1], [1, 0.96, 0.35, 0]) },
  };
}
