import { isFields } from '@/records/fields';
import { normalizeSearchText, searchKeywords } from '@/records/searchText';
import type { PostContent } from './post';

type PostTexts = Partial<Pick<PostContent, 'text' | 'location' | 'hashtags' | 'mentions'>>;

/** The given texts as they are stored, with what search finds them by. */
export function storedTexts({ text, location, hashtags, mentions }: PostTexts) {
  return {
    ...(text !== undefined && { text: text.trim(), searchText: normalizeSearchText(text) }),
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

/** `post` is a record, whose fields may hold anything. */
export function postKeywords(post: Readonly<Record<string, unknown>>, ...author: string[]): string[] {
  const { text, location, hashtags, mentions, poll } = post;
  return searchKeywords([text, location, ...author, ...listOf(hashtags), ...listOf(mentions), ...pollTexts(poll)]);
}

function pollTexts(poll: unknown): unknown[] {
  if (!isFields(poll)) return [];
  return [poll.question, ...listOf(poll.options).map((option) => (isFields(option) ? option.text : undefined))];
}

function listOf(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : [];
}
