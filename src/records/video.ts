import { AUTHOR } from './author.ts';
import type { Description, FieldsOf, RecordOf } from './description.ts';

/** A published video or short, in `publicaciones`. The collection `videos` of an older version is only read. */
export const VIDEO = {
  ...AUTHOR,

  /** The title, as the publish page writes it. Whoever edits a video writes `title` too. */
  text: { is: 'paragraphs' },
  title: { is: 'line', older: ['titulo', 'videoTitle', 'name', 'nombre'] },
  description: { is: 'paragraphs', older: ['descripcion', 'caption', 'content'] },
  artist: { is: 'line', older: ['artista', 'artistName', 'artist_name', 'singer', 'cantante', 'musicArtist'] },
  category: { is: 'line', also: ['categoria'], older: ['mainCategory'] },
  subcategory: {
    is: 'line',
    also: ['subCategory', 'subcategoria', 'genre', 'genero', 'game', 'juego'],
    older: ['gameName'],
  },
  /** Each with its "#". */
  hashtags: { is: 'words', older: ['tags', 'keywords'] },

  /** The upload. Only its author can load it: the review makes `compressedVideo` of it. */
  videoPath: { is: 'clip', also: ['videoUrl', 'video_url', 'video'], older: ['videoUri', 'uri'] },
  /** What everybody plays, from the approval on. */
  compressedVideo: { is: 'clip', by: 'server' },
  /** An address for each quality, as "720p". */
  sources: { is: 'clip' },
  /** In seconds. */
  duration: { is: 'data' },
  /** The part of the upload to play, in milliseconds. */
  trimStart: { is: 'data' },
  trimEnd: { is: 'data' },
  thumbnail: {
    is: 'picture',
    also: ['imageUrl', 'customThumbnail'],
    older: [
      'videoThumbnail',
      'thumbnailUrl',
      'thumbnailURL',
      'thumbnail_url',
      'image',
      'cover',
      'preview',
      'videoPreviewInicio',
    ],
  },
  /** A post's editor writes the pictures that it found, also into a video. */
  images: { is: 'picture' },

  /** `status` is "pending", "approved", "hidden", "rejected" or "flagged". Authors write only "pending". */
  moderation: { is: 'data' },
  /** "uploading", "processing" or "error". */
  videoProcessingStatus: { is: 'state' },
  processed: { is: 'state' },
  deleted: { is: 'state', older: ['isDeleted'] },
  hidden: { is: 'state', by: 'server', also: ['videoHidden'] },
  /** "public", "followers" or "private". */
  visibility: { is: 'data', also: ['audience'], older: ['privacy'] },
  isDraft: { is: 'data' },

  /** "short" or "video". */
  contentType: { is: 'data', also: ['kind'], older: ['type'] },
  isLive: { is: 'data' },
  commentsEnabled: { is: 'data', older: ['allowComments'] },
  downloadsEnabled: { is: 'data' },

  views: { is: 'counter', older: ['viewCount', 'viewsCount'] },
  likedBy: { is: 'people' },
  /** Written once, as 0: the likes are the people in `likedBy`. */
  likes: { is: 'counter', older: ['likeCount'] },
  savedBy: { is: 'people' },
  saved: { is: 'counter' },
  share: { is: 'counter', also: ['shares', 'shareCount'] },
  commentsCount: { is: 'counter', older: ['commentCount', 'comments'] },
  reportCount: { is: 'counter', also: ['reports'] },

  createdAt: { is: 'time', by: 'server' },
  updatedAt: { is: 'time' },
  /** When the upload arrived; while it is on its way, when the last try began. */
  uploadedAt: { is: 'time' },
  processingErrorAt: { is: 'time' },

  /** What the search compares, and what the choice of the next video reads. */
  searchTitle: { is: 'data' },
  searchDescription: { is: 'data' },
  searchCategory: { is: 'data' },
  searchSubcategory: { is: 'data' },
  searchKeywords: { is: 'data' },
  hashtagsNormalized: { is: 'data' },
  recommendationTopics: { is: 'data' },
  classification: { is: 'data' },

  /** Where the uploads were to be stored. Nothing reads them. */
  originalVideoPath: { is: 'data', also: ['originalVideoUrl', 'customThumbnailPath'] },
} as const satisfies Description;

export type VideoFields = FieldsOf<typeof VIDEO>;
export type VideoRecord = RecordOf<typeof VIDEO>;
