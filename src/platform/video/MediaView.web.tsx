import { useEffect, useLayoutEffect, useRef } from 'react';
import { type HostInstance, View } from 'react-native';
import type * as Native from './MediaView';
import { BrowserPlayer } from './mediaPlayer.web';

export const MediaView: typeof Native.MediaView = ({
  player,
  fit = 'contain',
  controls = false,
  onFirstFrame,
  style,
}) => {
  const place = useRef<HostInstance>(null);

  useLayoutEffect(() => {
    const host: unknown = place.current;
    if (!(player instanceof BrowserPlayer) || !(host instanceof HTMLElement)) return;
    const { element } = player;
    host.append(element);
    return () => {
      // Another view may have taken it in the meantime.
      if (element.parentNode === host) player.park();
    };
  }, [player]);

  useLayoutEffect(() => {
    if (!(player instanceof BrowserPlayer)) return;
    player.element.style.objectFit = fit;
    player.showControls(controls);
  }, [player, fit, controls]);

  useEffect(() => {
    if (!(player instanceof BrowserPlayer) || !onFirstFrame) return;
    const { element } = player;
    if (element.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA) onFirstFrame();
    element.addEventListener('loadeddata', onFirstFrame);
    return () => element.removeEventListener('loadeddata', onFirstFrame);
  }, [player, onFirstFrame]);

  return <View ref={place} style={[{ overflow: 'hidden', backgroundColor: '#000000' }, style]} />;
};
