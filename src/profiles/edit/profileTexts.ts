import { textOf } from '@/records/fields';
import type { UserFields } from '@/records/user';

export interface ProfileTexts {
  name: string;
  username: string;
  bio: string;
}

export const LIMITS: Record<keyof ProfileTexts, number> = { name: 50, username: 20, bio: 120 };
export const USERNAME_CHANGES = 5;

export function storedTexts(user: UserFields): ProfileTexts {
  return {
    name: textOf(user.display_name ?? user.displayName),
    username: textOf(user.username),
    bio: textOf(user.biografia ?? user.bio),
  };
}

/** The texts as they are saved. */
export function tidyTexts({ name, username, bio }: ProfileTexts): ProfileTexts {
  return { name: name.trim(), username: username.replaceAll('@', '').trim().toLowerCase(), bio: bio.trim() };
}

/**
 * The first field that is too long to be saved. A new profile may have a longer username and bio than the editor
 * allows: these pass as long as they stay unchanged.
 */
export function tooLongField(texts: ProfileTexts, stored: ProfileTexts): keyof ProfileTexts | undefined {
  const [next, before] = [tidyTexts(texts), tidyTexts(stored)];
  const changed = (['username', 'bio'] as const).filter((field) => next[field] !== before[field]);
  return (['name', ...changed] as const).find((field) => next[field].length > LIMITS[field]);
}
