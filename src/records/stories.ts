/** How long a story shows. The review shortens one that would stay longer. */
export const STORY_LIFE_MS = 24 * 60 * 60_000;
