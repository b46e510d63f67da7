import { randomOf, range } from '../canvas.ts';
import type { Picture } from '../clip.ts';
import { diamond, elite, legendary, levelShield, verified } from './badges.ts';
import { EPIC_BOX, GIFT } from './boxes.ts';
import { blob, both, figurePicture, glow, group, part, place, stroke } from './figure.ts';
import { ellipse, rounded, starOutline, symmetric } from './outline.ts';
import { bear, bunny, cat, frog, puppy } from './petFrames.ts';
import {
  COIN,
  CROWN,
  coin,
  FIRE,
  GLOSS,
  GOLD,
  GOLD_INK,
  ICE,
  jewel,
  PINK,
  rays,
  sparkle,
  star,
  VIOLET,
  VIOLET_INK,
  WHITE,
} from './trinkets.ts';
import { deer, devil, dragon, unicorn } from './wildFrames.ts';

const FRAMES = { bear, bunny, cat, deer, devil, dragon, frog, puppy, unicorn };
const BADGES = { verified, imperial: elite, supreme: legendary, diamond };

/** Three pixels for each point at which the app shows them. */
const ICON = 168;
const SMALL = 96;

const experience = group(
  part(starOutline(3, 108, 108), ICE, '#12408f', 12),
  part(starOutline(3, 82, 82), ['#3d9bff', '#5a1fe0']),
  part('M16 -68 L-42 12 L-6 12 L-16 68 L42 -14 L6 -14 Z', GOLD, GOLD_INK, 7),
);

const rocket = group(
  part(symmetric('M0 50 L22 50 C30 80 10 98 0 122'), FIRE.toReversed(), '#a3230a', 5),
  both(part('M32 0 Q70 24 64 74 Q48 52 26 50 Z', PINK, '#8a0f4d', 6)),
  part(symmetric('M0 -112 C52 -72 50 10 28 56 L0 56'), [WHITE, '#cfc2ff'], VIOLET_INK, 6),
  part(symmetric('M0 -112 Q24 -93 34 -62 Q16 -54 0 -54'), PINK, VIOLET_INK, 6),
  blob(0, -16, 21, 21, ICE, VIOLET_INK, 6),
  stroke('M-11 -19 Q-9 -26 -2 -28', WHITE, 4),
  stroke('M0 28 L0 66', VIOLET_INK, 9),
);

const portrait = group(
  blob(0, 20, 76, 76, ['#e9dcff', '#ffc9ea']),
  blob(0, 4, 26, 26, VIOLET),
  part(symmetric('M0 38 C30 38 46 54 48 76 Q26 94 0 94'), VIOLET),
  stroke(ellipse(0, 20, 80), GOLD_INK, 28),
  stroke(ellipse(0, 20, 80), GOLD, 17),
  both(jewel(80, 22, 15, ICE, '#12408f')),
  jewel(0, 98, 19, PINK, '#8a0f4d'),
  place(0, -76, CROWN, 0, 0.52),
);

const bag = group(
  part(symmetric('M0 -46 L70 -46 L84 84 Q85 102 66 102 L0 102'), PINK, '#8a0f4d', 6),
  stroke('M-36 -22 C-44 -122 44 -122 36 -22', GOLD_INK, 17),
  stroke('M-36 -22 C-44 -122 44 -122 36 -22', '#ffd35c', 8),
  stroke('M-60 -28 L-66 26', GLOSS, 6),
  place(-4, 38, star(32, [WHITE, '#ffe3f0'], '#b0125f')),
  coin(72, 76, 36, 14),
);

/** Four times as wide as high. Phones show its right half, and a title lies over the left of that. */
function banner() {
  const random = randomOf(5);
  const stars = range(70, () => blob(random() * 960 - 480, random() * 240 - 120, 1.1, 1.1, '#ffffff90'));
  const hills = 'M-480 92 Q-360 56 -230 90 Q-90 116 30 92 Q200 58 330 84 Q420 96 480 76 L480 120 L-480 120 Z';
  const hoard = [coin(-46, 2, 22, -20), coin(44, 0, 22, 15), coin(-18, -10, 24), coin(16, -16, 22, 30)];
  const open = [place(-8, -44, EPIC_BOX.lid, -14), glow(0, -6, 96, '#fff3a8'), ...hoard, EPIC_BOX.body];
  return group(
    part(rounded(-480, -120, 960, 240, 0), ['#1a0748', '#3d12a3', '#7a24c9']),
    glow(-260, 150, 280, '#3d6bff60'),
    glow(372, 30, 200, '#ff4fa8a0'),
    ...stars,
    place(376, 22, rays(16, 190, '#ffc96b')),
    part(hills, ['#2f0d80', '#1a0748']),
    place(376, 38, open, 0, 0.76),
    coin(290, 96, 15, -20),
    coin(456, 94, 17, 20),
    coin(452, -52, 14, 24),
    coin(304, -72, 12, -18),
    jewel(414, -88, 14, PINK, '#8a0f4d'),
    jewel(282, 34, 11, ICE, '#12408f'),
    sparkle(350, -92, 12),
    sparkle(462, 6, 9, WHITE),
    sparkle(240, 84, 8),
    sparkle(-40, -84, 9, '#c9a8ff'),
    sparkle(120, -96, 7, WHITE),
  );
}

export const REWARD_PICTURES: readonly Picture[] = [
  ...Object.entries(FRAMES).map(([id, draw]) => figurePicture(`frames/${id}.png`, draw())),
  ...Object.entries(BADGES).map(([file, draw]) => figurePicture(`rewards/badges/${file}.png`, draw(), ICON)),
  figurePicture('rewards/badges/coins.png', place(0, -2, COIN, 0, 1.08), SMALL),
  figurePicture('rewards/reward_coin.png', group(coin(34, -30, 76, 16), coin(-26, 24, 84, -8)), SMALL),
  figurePicture('rewards/reward_xp.png', experience, SMALL),
  figurePicture('rewards/reward_level.png', levelShield()),
  figurePicture(
    'rewards/missions.png',
    group(place(2, -2, rocket, 40), sparkle(-78, -70, 20), sparkle(84, 70, 14)),
    ICON,
  ),
  figurePicture(
    'rewards/daily_gift.png',
    group(place(0, 4, [GIFT.body, GIFT.lid], -6, 1.1), sparkle(96, -84, 18)),
    ICON,
  ),
  figurePicture('rewards/frames.png', group(portrait, sparkle(88, -76, 19)), ICON),
  figurePicture('rewards/shop.png', group(bag, sparkle(-86, -78, 19)), ICON),
  figurePicture('rewards/missions-banner.jpg', banner(), 360, 1440),
];
