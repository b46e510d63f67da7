import { useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';
import { usePageBack } from '@/shell/controls/useHardwareBack';
import { useExternalVideo } from '../ExternalVideoProvider';
import { returnHome } from './returnHome';

/** Moves the player and the stack together: the full player belongs to the watch screen, the mini one to the tabs. */
export function useLayerActions(isOnWatchScreen: boolean) {
  const router = useRouter();
  const { item, mode, minimize, expand, close } = useExternalVideo();
  /** The action whose navigation is under way. It keeps a second one from starting. */
  const pending = useRef<'expand' | 'minimize' | 'close' | null>(null);
  useEffect(() => {
    if (!item || pending.current === (isOnWatchScreen ? 'expand' : 'minimize')) pending.current = null;
  });

  // Another page has opened on top, or the user has gone back.
  const wasOnWatchScreen = useRef(isOnWatchScreen);
  useEffect(() => {
    if (wasOnWatchScreen.current && !isOnWatchScreen && mode === 'full') minimize();
    wasOnWatchScreen.current = isOnWatchScreen;
  }, [isOnWatchScreen, mode, minimize]);

  const actions = {
    canMinimize: () => mode === 'full' && pending.current === null,
    minimizeToHome() {
      if (!actions.canMinimize()) return;
      pending.current = 'minimize';
      minimize();
      returnHome();
    },
    expand() {
      if (pending.current !== null || !item) return;
      pending.current = 'expand';
      expand();
      router.push({ pathname: '/content/watch', params: { id: item.id } });
    },
    close() {
      if (pending.current === 'close') return;
      pending.current = 'close';
      close();
      if (isOnWatchScreen) returnHome();
    },
  };

  usePageBack(actions.minimizeToHome, isOnWatchScreen && mode === 'full');

  return actions;
}
