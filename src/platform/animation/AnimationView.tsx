import LottieView, { type AnimationObject } from 'lottie-react-native';
import { View } from 'react-native';

export interface AnimationViewProps {
  /** A document in the Lottie format. */
  source: AnimationObject;
  size: number;
  loop: boolean;
  /** While false it stands still: a loop on its first frame, any other on its last. */
  playing: boolean;
}

/** A vector animation in a square. Screen readers pass it by. */
export function AnimationView({ source, size, loop, playing }: AnimationViewProps) {
  return (
    <View aria-hidden>
      <LottieView
        // The native view reads `autoPlay` only when it appears.
        key={playing ? 'playing' : 'still'}
        source={source}
        loop={loop}
        autoPlay={playing}
        progress={playing || loop ? 0 : 1}
        resizeMode="contain"
        style={{ width: size, height: size }}
      />
    </View>
  );
}
