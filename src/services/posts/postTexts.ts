import { type Fields, fieldsOf, listOf } from '@/records/fields';
import type { PostFields } from '@/records/post';
import { buildSearchKeywords, normalizeSearchText, searchPhrase } from '@/records/searchText';
import type { PostContent } from './post';

type PostTexts = Partial<Pick<PostContent, 'text' | 'location' | 'hashtags' | 'mentions'>>;

/** The given texts in their stored form, with their search fields. */
export function storedTexts({ text, location, hashtags, mentions }: PostTexts): PostFields {
  return {
    ...(text !== undefined && { text: text.trim(), searchText: searchPhrase(text) }),
    ...(location !== undefined && { location: location.trim(), searchLocation: normalizeSearchText(location) }),
    ...(hashtags !== undefined && { hashtags: withoutSign(hashtags, '#') }),
    ...(mentions !== undefined && { mentions: withoutSign(mentions, '@') }),
  };
}

function withoutSign(names: readonly string[], sign: string): string[] {
  return names
    .map((name) => name.trim())
    .map((name) => (name.startsWith(sign) ? name.slice(1) : name))
    .filter(Boolean);
}

/** The search keywords of a post. */
export function postKeywords(post: Fields, ...author: string[]): string[] {
  const { text, location, hashtags, mentions, poll } = post;
  return buildSearchKeywords([text, location, ...author, ...listOf(hashtags), ...listOf(mentions), ...pollTexts(poll)]);
}

function pollTexts(poll: unknown): unknown[] {
  const { question, options } = fieldsOf(poll);
  return [question, ...listOf(options).map((option) => fieldsOf(option).text)];
}
