import type { AnimationItem } from 'lottie-web';
import { useEffect, useRef } from 'react';
import { logFailure } from '../errorCode';
import type * as Native from './AnimationView';

/** The phones' package would fetch a browser player from a public address. This one is bundled, in a file of its own. */
export const AnimationView: typeof Native.AnimationView = ({ source, size, loop, playing }) => {
  const box = useRef<HTMLDivElement>(null);

  useEffect(() => {
    let animation: AnimationItem | undefined;
    let isGone = false;
    import('lottie-web/build/player/lottie_svg')
      .then(({ default: lottie }) => {
        if (isGone || !box.current) return;
        // The player rewrites the document that it is given.
        const animationData = structuredClone(source);
        animation = lottie.loadAnimation({ container: box.current, animationData, loop, autoplay: playing });
        animation.setSubframe(false);
        if (!playing) animation.goToAndStop(loop ? 0 : source.op - 1, true);
      })
      .catch((error: unknown) => logFailure('ANIMATION', error));
    return () => {
      isGone = true;
      animation?.destroy();
    };
  }, [source, loop, playing]);

  return <div ref={box} data-testid="animation" aria-hidden style={{ width: size, height: size }} />;
};
