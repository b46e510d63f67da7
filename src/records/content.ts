import type { PostRecord } from './post.ts';
import type { VideoRecord } from './video.ts';

/** A video or a post, for what handles both alike. */
export type ContentRecord = VideoRecord & PostRecord;
export type ContentFields = Omit<ContentRecord, 'id'>;

export type ContentCollection = 'publicaciones' | 'videos' | 'posts';
