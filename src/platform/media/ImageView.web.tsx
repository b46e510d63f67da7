import { StyleSheet, View } from 'react-native';
import type * as Native from './ImageView';

const FADE_MS = 120;
const UNSEEN = { position: 'absolute', inset: 0, width: '100%', height: '100%', opacity: 0 } as const;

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
          src={address}
          alt={alt}
          loading="lazy"
          decoding="async"
          draggable={false}
          style={{
            ...UNSEEN,
            objectFit: contentFit,
            objectPosition: contentPosition,
            transition: `opacity ${transition}ms`,
          }}
          onLoad={({ currentTarget }) => {
            currentTarget.style.opacity = '1';
            onLoad?.();
          }}
          onError={onError}
        />
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
