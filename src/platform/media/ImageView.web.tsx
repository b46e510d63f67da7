import { StyleSheet, View } from 'react-native';
import { RecentCache } from '@/state/RecentCache';
import type * as Native from './ImageView';

const FADE_MS = 120;
const FILLING = { position: 'absolute', inset: 0, width: '100%', height: '100%' } as const;

/**
 * A browser forgets a picture soon after its last element has gone. These hold the latest ones in memory, so that a list
 * that is scrolled back, and the next row with the same face, show them at once.
 */
const latest = new RecentCache<HTMLImageElement>(100);

/** A plain element: the phones' library measures every picture and renders it twice more, which a scrolling list feels. */
export const ImageView: typeof Native.ImageView = (props) => {
  const {
    source,
    alt = '',
    contentFit = 'cover',
    contentPosition,
    transition = FADE_MS,
    style,
    onLoad,
    onError,
  } = props;
  // In a browser an imported picture is an object with its address.
  const address = typeof source === 'string' ? source : (source as { uri: string } | undefined)?.uri;
  return (
    <View style={[styles.frame, style]}>
      {address ? (
        <img
          // A reused row must not show the former picture until the new one is there.
          key={address}
          ref={transition ? hideUntilLoaded : undefined}
          src={address}
          alt={alt}
          loading="lazy"
          decoding="async"
          draggable={false}
          style={{ ...FILLING, objectFit: contentFit, objectPosition: contentPosition }}
          onLoad={({ currentTarget: image }) => {
            if (!latest.get(address)) latest.set(address, Object.assign(new Image(), { src: address }));
            if (image.style.opacity) {
              image.style.opacity = '';
              image.animate({ opacity: [0, 1] }, transition);
            }
            onLoad?.();
          }}
          onError={({ currentTarget: image }) => {
            // Instead of the browser's sign for a broken picture.
            image.style.opacity = '0';
            onError?.();
          }}
        />
      ) : null}
    </View>
  );
};

/** A picture that is in memory already needs no fade. */
function hideUntilLoaded(image: HTMLImageElement | null): void {
  if (image && !image.complete) image.style.opacity = '0';
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
