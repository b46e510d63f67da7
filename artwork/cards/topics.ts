import { at, box, type Ctx, disc, gradient, halo, oval, type Scene } from '../canvas.ts';
import type { Picture } from '../clip.ts';
import { CLIPS } from '../clips.ts';
import { PHOTOS } from '../pictures/photos.ts';
import { CARD, card } from './card.ts';

interface Detail {
  /** A clip or a photo of the demo. */
  of: string;
  time?: number;
  /** The upper left corner of the part that the card shows, and how wide it is. */
  from: readonly [x: number, y: number, width: number];
}

const DETAILS: Readonly<Record<string, Detail>> = {
  concert: { of: 'photo-concert', from: [170, 40, 560] },
  speaker: { of: 'pulse', time: 7.2, from: [36, 206, 470] },
  guitar: { of: 'photo-guitar', from: [250, 20, 560] },
  lanterns: { of: 'lanterns', time: 9.5, from: [60, 120, 440] },
  synth: { of: 'photo-synth', from: [250, 90, 520] },
  records: { of: 'record-player', time: 11, from: [436, 40, 360] },
  city: { of: 'photo-rooftop', from: [120, 50, 580] },
  cat: { of: 'photo-cat-keys', from: [70, 110, 480] },
  pixels: { of: 'neon-runner', time: 8.6, from: [20, 250, 440] },
  football: { of: 'keepy-uppy', time: 7.4, from: [40, 330, 440] },
};

function sceneOf(name: string): Scene {
  const scene = CLIPS.find((clip) => clip.name === name)?.scene() ?? PHOTOS.find((photo) => photo.name === name)?.draw;
  if (!scene) throw new Error(`Nothing is called ${name}.`);
  return scene;
}

function detailCard(name: string, { of, time = 0, from: [x, y, width] }: Detail): Picture {
  const zoom = CARD.width / width;
  return card(`categories/${name}.jpg`, (ctx) => at(ctx, -x * zoom, -y * zoom, () => sceneOf(of)(ctx, time), 0, zoom));
}

function cactus(ctx: Ctx, color: string): void {
  box(ctx, -13, -150, 26, 160, 13, color);
  for (const [side, low, tall] of [
    [-1, -64, 56],
    [1, -88, 46],
  ] as const) {
    box(ctx, side > 0 ? 0 : -46, low - 9, 46, 18, 9, color);
    box(ctx, side * 37 - 9, low - tall, 18, tall + 9, 9, color);
  }
}

function desert(ctx: Ctx): void {
  const { width, height } = CARD;
  ctx.fillStyle = gradient(ctx, 0, 0, 0, 320, [
    [0, '#7a2a6c'],
    [0.5, '#f2645a'],
    [1, '#ffc46b'],
  ]);
  ctx.fillRect(0, 0, width, height);
  halo(ctx, 196, 136, 190, '#fff0b0', 0.9);
  disc(ctx, 196, 132, 56, '#fff1c2');
  box(ctx, -40, 232, 130, 120, 12, '#a8385c');
  box(ctx, 12, 206, 54, 120, 10, '#a8385c');
  box(ctx, 244, 248, 130, 120, 12, '#a8385c');
  oval(ctx, 70, 372, 260, 92, '#7a2450');
  oval(ctx, 260, 432, 280, 120, '#4f1640');
  at(ctx, 72, 306, () => cactus(ctx, '#3a0f34'), 0, 1.02);
  at(ctx, 288, 322, () => cactus(ctx, '#3a0f34'), 0, 0.5);
  at(
    ctx,
    196,
    322,
    () => {
      oval(ctx, 0, 0, 84, 17, '#2a0a28');
      oval(ctx, 0, -5, 82, 14, '#ffd98a');
      box(ctx, -30, -56, 60, 54, [26, 26, 8, 8], '#ffd98a');
      box(ctx, -30, -20, 60, 13, 3, '#d13f5e');
    },
    -0.06,
  );
}

export const TOPIC_CARDS: readonly Picture[] = [
  ...Object.entries(DETAILS).map(([name, detail]) => detailCard(name, detail)),
  card('categories/desert.jpg', desert),
];
