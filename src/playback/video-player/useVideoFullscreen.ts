import { useEffect, useMemo, useRef, useState } from 'react';
import { appActivity } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import { useLatest } from '@/state/useLatest';
import { activateVideoAudioSession } from '../audioSession';
import type { OwnPlayer } from '../own-player/OwnPlayer';
import { sourceKey } from '../playbackItem';
import type { NavigationAction } from './useVideoNavigation';

export const FULLSCREEN_RESUME_DELAY = 320;
/** Lets the full-screen modal close before the page changes beneath it. */
const NAVIGATION_DELAY = 380;
const DOUBLE_TAP_MS = 500;

interface Options {
  own: OwnPlayer;
  onNext?: NavigationAction;
  onPrevious?: NavigationAction;
  onEnd?: NavigationAction;
}

/** The source key of the player on the page. */
function shownKey(own: OwnPlayer): string {
  const { video, quality } = own.state.get();
  return sourceKey(video, quality);
}

type Step = 'inline' | 'fullscreen' | 'resuming' | 'navigating';

/**
 * Hands a video over to the full-screen window and takes it back where it was handed over. Until then `heldBack` keeps
 * the player on the page quiet.
 */
export function useVideoFullscreen(options: Options) {
  const [step, setStep] = useState<Step>('inline');
  const latest = useLatest(options);
  const current = useRef<Step>('inline');
  const openedAt = useRef(0);
  const closedAt = useRef(0);
  const resumes = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  // Resume after the render that lifts `heldBack`. Any earlier, the engine would pause the player again.
  useEffect(() => {
    if (step !== 'inline' || !resumes.current) return;
    resumes.current = false;
    latest.current.own.play();
  }, [step]);

  const operations = useMemo(() => {
    const go = (next: Step) => {
      clearTimeout(timer.current);
      resumes.current = false;
      current.current = next;
      setStep(next);
    };

    const resume = async (key: string) => {
      const { own } = latest.current;
      const isSame = shownKey(own) === key && own.state.get().loadedKey === key;
      if (isSame) await activateVideoAudioSession();
      if (current.current !== 'resuming') return;
      go('inline');
      if (!isSame) return;
      own.seekTo(openedAt.current);
      resumes.current = true;
    };

    const leaveFor = (choose: (given: Options) => NavigationAction | undefined) => () => {
      if (current.current === 'navigating') return;
      go('navigating');
      latest.current.own.pause();
      const key = shownKey(latest.current.own);
      const run = async () => {
        try {
          await choose(latest.current)?.();
        } catch (error) {
          logFailure('FULLSCREEN NAVIGATION', error);
        }
        // A new source ends `heldBack` by itself. If none came, end it here so that play works again.
        if (current.current === 'navigating' && shownKey(latest.current.own) === key) go('inline');
      };
      if (appActivity() === 'active') timer.current = setTimeout(run, NAVIGATION_DELAY);
      else void run();
    };

    return {
      openFullscreen() {
        if (current.current === 'fullscreen') return;
        const { own } = latest.current;
        openedAt.current = own.position.get();
        go('fullscreen');
        own.pause();
      },
      closeFullscreen() {
        if (current.current !== 'fullscreen') return;
        closedAt.current = Date.now();
        go('resuming');
        const key = shownKey(latest.current.own);
        timer.current = setTimeout(() => void resume(key), FULLSCREEN_RESUME_DELAY);
      },
      hasJustClosed: () => Date.now() - closedAt.current < DOUBLE_TAP_MS,
      leaveForNext: leaveFor(({ onNext }) => onNext),
      leaveForPrevious: leaveFor(({ onPrevious }) => onPrevious),
      leaveAtEnd: leaveFor(({ onEnd, onNext }) => onEnd ?? onNext),
      /** Called when the source changes, after which there is nothing to resume. */
      endHandOver() {
        if (current.current !== 'fullscreen') go('inline');
      },
    };
  }, []);

  return {
    showFullscreen: step === 'fullscreen',
    heldBack: step !== 'inline',
    openedAt,
    ...operations,
  };
}
