/*
 * Joins the picture lists of the artwork into one array, in the order of the spreads, without
 * checking for names that occur twice.
 */
import { GAME_CARDS } from './cards/games.ts';
import { TOPIC_CARDS } from './cards/topics.ts';
import type { Picture } from './clip.ts';
import { COVER_PICTURES } from './covers.ts';
import { BANNERS } from './pictures/banners.ts';
import { AVATARS } from './pictures/people.ts';
import { PHOTOS } from './pictures/photos.ts';
import { REWARD_PICTURES } from './rewards/pictures.ts';

export const PICTURES: readonly Picture[] = [
  ...AVATARS,
  ...BANNERS,
  ...PHOTOS,
  ...COVER_PICTURES,
  ...GAME_CARDS,
  ...TOPIC_CARDS,
  ...REWARD_PICTURES,
];
