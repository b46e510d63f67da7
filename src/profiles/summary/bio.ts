import { websiteOf } from './profileFacts';

const YOUTUBE = 'https://www.youtube.com/@';
const INSTAGRAM = 'https://www.instagram.com/';
const X = 'https://x.com/';

/** The first two lines of a bio are its text. All further ones name the person's other accounts. */
export function splitBio(bio: string): { text: string; socialLines: string[] } {
  const lines = bio
    .split(/\r?\n/)
    .map((line) => line.trim())
    .filter(Boolean);
  return { text: lines.slice(0, 2).join('\n'), socialLines: lines.slice(2) };
}

/** Where a line such as "IG: @ana" leads, if anywhere. */
export function socialAddress(line: string): string | undefined {
  const after = (mark: string) => line.split(mark)[1]?.trim() ?? '';
  if (/^https?:\/\//i.test(line)) return websiteOf({ website: line })?.address;
  if (/youtube/i.test(line)) return account(YOUTUBE, after(':').replace(/^@/, ''));
  if (/instagram|ig:/i.test(line)) return account(INSTAGRAM, after('@'));
  if (/^x:|twitter/i.test(line)) return account(X, after('@'));
  return undefined;
}

function account(site: string, handle: string): string | undefined {
  try {
    return handle ? site + encodeURIComponent(handle) : undefined;
  } catch {
    // Half an emoji, left by a length limit, can't be encoded.
    return undefined;
  }
}
