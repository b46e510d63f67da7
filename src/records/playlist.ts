import type { Description, RecordOf } from './description.ts';

/** A named list of videos, in `playlists`. */
export const PLAYLIST = {
  ownerId: { is: 'author' },
  ownerRef: { is: 'author' },
  name: { is: 'line' },
  thumbnail: { is: 'picture' },
  videoIds: { is: 'data' },
  videoCount: { is: 'data' },
  createdAt: { is: 'time' },
  updatedAt: { is: 'time' },
} as const satisfies Description;

export type PlaylistRecord = RecordOf<typeof PLAYLIST>;
