import { useEffect, useMemo, useRef, useState } from 'react';
import { appActivity } from '@/platform/device/appLifecycle';
import { errorCode } from '@/platform/errorCode';
import { useLatest } from '@/state/useLatest';
import { activateVideoAudioSession } from '../audioSession';
import type { OwnPlayer } from '../own-player/OwnPlayer';
import { sourceKey } from '../playbackItem';
import type { NavigationAction } from './useVideoNavigation';

export const FULLSCREEN_RESUME_DELAY = 320;
/** The window goes first, then the page changes beneath it. */
const NAVIGATION_DELAY = 380;

interface Options {
  own: OwnPlayer;
  onNext?: NavigationAction;
  onPrevious?: NavigationAction;
  onEnd?: NavigationAction;
}

/** What the player on the page shows. */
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
  const resumes = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  // Only by now has the hold been lifted: earlier it would stop the player again.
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
          console.warn('FULLSCREEN NAVIGATION ERROR:', errorCode(error));
        }
        // A new source lifts the hold by itself. Where there is none, the play button must work again.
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
        go('resuming');
        const key = shownKey(latest.current.own);
        timer.current = setTimeout(() => void resume(key), FULLSCREEN_RESUME_DELAY);
      },
      leaveForNext: leaveFor(({ onNext }) => onNext),
      leaveForPrevious: leaveFor(({ onPrevious }) => onPrevious),
      leaveAtEnd: leaveFor(({ onEnd, onNext }) => onEnd ?? onNext),
      /** Another source is shown: nothing is left to hand back. */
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
