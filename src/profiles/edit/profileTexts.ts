import { type ProfileProblem, usernameProblem } from '@/accounts/profile-creation/profileProblem';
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
 * allows. An unchanged username passes, and a bio that doesn't grow.
 */
export function tooLongField(texts: ProfileTexts, stored: ProfileTexts): keyof ProfileTexts | undefined {
  const [next, before] = [tidyTexts(texts), tidyTexts(stored)];
  if (next.name.length > LIMITS.name) return 'name';
  if (next.username !== before.username && next.username.length > LIMITS.username) return 'username';
  return next.bio.length > Math.max(LIMITS.bio, before.bio.length) ? 'bio' : undefined;
}

/** What is wrong with a changed username. An unchanged one passes, though it be older than today's rules. */
export function changedUsernameProblem(texts: ProfileTexts, stored: ProfileTexts): ProfileProblem | null {
  const { username } = tidyTexts(texts);
  return username === tidyTexts(stored).username ? null : usernameProblem(username);
}
