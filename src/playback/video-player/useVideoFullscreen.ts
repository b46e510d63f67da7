import { useEffect, useMemo, useRef, useState } from 'react';
import { appActivity } from '@/platform/device/appLifecycle';
import { useStore } from '@/state/Store';
import { useLatest } from '@/state/useLatest';
import type { OwnPlayer } from '../own-player/OwnPlayer';
import type { NavigationAction } from './useVideoNavigation';

const RESUME_DELAY = 320;
/** Lets the full-screen modal close before the page changes beneath it. */
const NAVIGATION_DELAY = 380;
const DOUBLE_TAP_MS = 500;

interface Options {
  own: OwnPlayer;
  onNext?: NavigationAction;
  onPrevious?: NavigationAction;
}

/** Hands a video over to the full-screen window, and takes it back. */
export function useVideoFullscreen(options: Options) {
  const [showFullscreen, setShowFullscreen] = useState(false);
  const latest = useLatest(options);
  const openedAt = useRef(0);
  const closedAt = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const operations = useMemo(() => {
    /** Closes the window. The page takes the video back after it has gone, unless it has another one by then. */
    const leave = (delay: number, then: (own: OwnPlayer) => unknown) => {
      closedAt.current = Date.now();
      setShowFullscreen(false);
      clearTimeout(timer.current);
      const run = () => {
        const { own } = latest.current;
        if (own.state.get().mode === 'fullscreen') then(own);
      };
      if (appActivity() === 'active') timer.current = setTimeout(run, delay);
      else run();
    };

    const leaveFor = (choose: (given: Options) => NavigationAction | undefined) => () =>
      leave(NAVIGATION_DELAY, (own) => {
        const hasMoved = choose(latest.current)?.();
        if (hasMoved || own.state.get().mode !== 'fullscreen') return;
        // There was no other video.
        own.pause();
        own.expand();
      });

    return {
      openFullscreen() {
        clearTimeout(timer.current);
        openedAt.current = latest.current.own.cover('fullscreen').millis;
        setShowFullscreen(true);
      },
      closeFullscreen: () => leave(RESUME_DELAY, (own) => own.expand()),
      hasJustClosed: () => Date.now() - closedAt.current < DOUBLE_TAP_MS,
      leaveForNext: leaveFor(({ onNext }) => onNext),
      leaveForPrevious: leaveFor(({ onPrevious }) => onPrevious),
    };
  }, []);

  // A page that opens on top, from a notification for example, takes the window's place.
  const isInFront = useStore(options.own.state, ({ mode }) => mode === 'fullscreen');
  return { showFullscreen: showFullscreen && isInFront, openedAt, ...operations };
}
