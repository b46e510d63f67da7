import { useLayoutEffect, useRef } from 'react';
import { KorvexLogo } from './KorvexLogo';
import type * as Native from './LoaderPulse';
import {
  BAR_OPACITY,
  BAR_OPACITY_STILL,
  barLayout,
  barTimes,
  MARK_OPACITY,
  MARK_SCALE,
  MARK_TIMES,
  PULSE_MS,
} from './pulseShape';

const ENDLESS = { duration: PULSE_MS, iterations: Number.POSITIVE_INFINITY };

/** The browser runs these animations by itself; `Animated` would work on the page's thread at every frame. */
export const LoaderPulse: typeof Native.LoaderPulse = ({ size, running, barColors }) => {
  const mark = useRef<HTMLDivElement>(null);
  const bars = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    if (!running) return;
    const pulse = {
      offset: MARK_TIMES,
      opacity: MARK_OPACITY,
      transform: MARK_SCALE.map((scale) => `scale(${scale})`),
    };
    const animations = [
      mark.current?.animate(pulse, ENDLESS),
      ...Array.from(bars.current?.children ?? [], (bar, index) =>
        bar.animate({ offset: barTimes(index), opacity: BAR_OPACITY }, ENDLESS),
      ),
    ];
    // Out of sight, such as at the far end of a row, a browser would still compute every step.
    const sight = new IntersectionObserver((changes) => {
      for (const animation of animations) animation?.[changes.at(-1)?.isIntersecting ? 'play' : 'pause']();
    });
    if (mark.current) sight.observe(mark.current);
    return () => {
      sight.disconnect();
      for (const animation of animations) animation?.cancel();
    };
  }, [running]);

  const { row, bar } = barLayout(size);
  return (
    <>
      <div ref={mark} style={{ display: 'flex' }}>
        <KorvexLogo size={size} variant="mark" interiorColor="#000000" />
      </div>
      <div ref={bars} style={{ display: 'flex', ...row }}>
        {barColors.map((backgroundColor, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the three bars never change places
          <div key={index} style={{ ...bar, backgroundColor, opacity: BAR_OPACITY_STILL }} />
        ))}
      </div>
    </>
  );
};
