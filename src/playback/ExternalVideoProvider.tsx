import { router } from 'expo-router';
import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';
import { Animated } from 'react-native';
import { useAppActive } from '@/platform/device/appLifecycle';
import { useStore } from '@/state/Store';
import { ExternalPlayback } from './external/ExternalPlayback';
import type { ExternalState } from './external/externalState';
import { useOwnPlayer } from './VideoProvider';

interface ExternalVideo extends ExternalState, Omit<ExternalPlayback, 'state' | 'restoreAutoNext'> {
  /** The app is in the foreground. */
  active: boolean;
  /** 0 is full, 1 is mini. The layer moves it, and the watch screen follows. */
  transition: Animated.Value;
}

const ExternalVideoContext = createContext<ExternalVideo | null>(null);

interface Props {
  /** The player closes when the user changes. */
  uid: string | null;
  children: ReactNode;
}

/** Holds the one player of outside videos. It and the own player close each other, so that only one sounds. */
export function ExternalVideoProvider({ uid, children }: Props) {
  const own = useOwnPlayer();
  const [transition] = useState(() => new Animated.Value(0));
  const [playback] = useState(
    () => new ExternalPlayback({ closeOwnPlayer: own.close, showOnWatchScreen: (id) => router.setParams({ id }) }),
  );
  useEffect(() => void playback.restoreAutoNext(), [playback]);
  useEffect(() => (uid === null ? undefined : playback.close), [uid, playback]);
  useEffect(
    () =>
      own.state.subscribe(() => {
        const { video, mode } = own.state.get();
        if (video && mode === 'full') playback.close();
      }),
    [own, playback],
  );

  const state = useStore(playback.state);
  const active = useAppActive();
  const value = useMemo(() => ({ ...playback, ...state, active, transition }), [playback, state, active, transition]);
  return <ExternalVideoContext value={value}>{children}</ExternalVideoContext>;
}

/** The external player's state and commands; null outside its provider. */
export function useOptionalExternalVideo(): ExternalVideo | null {
  return useContext(ExternalVideoContext);
}

export function useExternalVideo(): ExternalVideo {
  const video = useOptionalExternalVideo();
  if (!video) throw new Error('ExternalVideoProvider is required');
  return video;
}
