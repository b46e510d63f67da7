import { serverTimestamp } from 'firebase/firestore';
import { buildSearchKeywords, normalizeSearchText, searchPhrase } from '@/records/searchText';
import type { VideoFields } from '@/records/video';
import { normalizeTag } from '../hashtags';
import { playedPart, secondsPlayed } from './chosenVideo';
import { hashtagsOf, type PublishForm } from './publishForm';

export interface UploadedMedia {
  /** The private address that records keep. */
  uri: string;
  /** The place that it was meant for. */
  path: string;
}

/** All that the form says. Readers look for the category and its topic under many names. */
export function describedFields(form: PublishForm & { video: object }): VideoFields {
  const title = form.title.trim();
  const description = form.description.trim();
  const category = form.category ?? '';
  const subcategory = form.subcategory ?? '';
  const contentType = form.isShort ? 'short' : 'video';
  const { from, to } = playedPart(form.video);
  const hashtags = hashtagsOf(form);
  const tags = hashtags.map(normalizeTag);
  const searchCategory = normalizeSearchText(category);
  const searchSubcategory = normalizeSearchText(subcategory);
  return {
    contentType,
    kind: contentType,
    trimStart: from,
    trimEnd: to,
    duration: secondsPlayed(form.video),
    text: title,
    description,
    category,
    categoria: category,
    subcategory,
    subCategory: subcategory,
    subcategoria: subcategory,
    genre: subcategory,
    genero: subcategory,
    game: subcategory,
    juego: subcategory,
    hashtags,
    hashtagsNormalized: tags,
    recommendationTopics: [...new Set([searchCategory, searchSubcategory, ...tags])].filter(Boolean),
    classification: { category, subcategory, hashtags: tags, source: 'creator', version: 1 },
    searchTitle: normalizeSearchText(title),
    searchDescription: searchPhrase(description),
    searchCategory,
    searchSubcategory,
    searchKeywords: buildSearchKeywords([title, description, category, subcategory, ...hashtags]),
    commentsEnabled: form.commentsEnabled,
    ...(form.isPrivate && { visibility: 'private' }),
  };
}

/** A video that is still on its way. */
export function awaitedVideo(path: string): VideoFields {
  return {
    ...addresses(null),
    originalVideoPath: path,
    processed: false,
    videoProcessingStatus: 'uploading',
    uploadedAt: serverTimestamp(),
  };
}

export function arrivedVideo({ uri, path }: UploadedMedia): VideoFields {
  return {
    ...addresses(uri),
    originalVideoUrl: uri,
    originalVideoPath: path,
    processed: false,
    videoProcessingStatus: 'processing',
    uploadedAt: serverTimestamp(),
  };
}

function addresses(uri: string | null): VideoFields {
  return { videoPath: uri, videoUrl: uri, video_url: uri, video: uri };
}

export function arrivedCover({ uri, path }: UploadedMedia): VideoFields {
  return { thumbnail: uri, customThumbnail: uri, customThumbnailPath: path };
}
