import { memo } from 'react';
import { NativeShortPlayer } from './own/NativeShortPlayer';
import { PeerTubeShortPlayer } from './peertube/PeerTubeShortPlayer';
import { isPeerTubeShort, type ShortPageProps } from './shortItem';

/** One page of the feed. */
export const ShortPlayer = memo(function ShortPlayer({ item, ...props }: ShortPageProps) {
  return isPeerTubeShort(item) ? (
    <PeerTubeShortPlayer item={item} {...props} />
  ) : (
    <NativeShortPlayer item={item} {...props} />
  );
});
