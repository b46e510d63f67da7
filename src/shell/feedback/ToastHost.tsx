import { Fragment, useId, useLayoutEffect } from 'react';
import { isScreenReaderOn } from '@/platform/device/screenReader';
import { WindowOverlay } from '@/platform/window/WindowOverlay';
import { Store, useStore } from '@/state/Store';
import { shownToast } from './toast';
import { VeskToast } from './VeskToast';

/** One toast host per open window, the topmost last. */
const hosts = new Store<readonly string[]>([]);

const hide = () => shownToast.set(null);

/** Draws the toast of `showToast` while its window is the topmost. */
export function ToastHost() {
  const host = useId();
  useLayoutEffect(() => {
    hosts.set([...hosts.get(), host]);
    return () => hosts.set(hosts.get().filter((other) => other !== host));
  }, [host]);
  const isOnTop = useStore(hosts).at(-1) === host;
  const toast = useStore(shownToast);
  // A new layer pulls an iPhone's screen reader away from where it was.
  const Layer = useStore(isScreenReaderOn) ? Fragment : WindowOverlay;
  if (!toast || !isOnTop) return null;
  return (
    <Layer key={toast.id}>
      <VeskToast visible message={toast.message} type={toast.type} onHide={hide} />
    </Layer>
  );
}
