import { at, box, type Ctx, disc, gradient, halo, oval, pick, randomOf, range, shape, TAU } from '../canvas.ts';
import type { Picture } from '../clip.ts';
import { blocks } from './blocks.ts';
import { adventurer, CARD, card, palm, triangle } from './card.ts';

const { width: W, height: H } = CARD;
const MIDDLE = W / 2;

function sky(ctx: Ctx, ...colors: readonly string[]): void {
  ctx.fillStyle = gradient(
    ctx,
    0,
    0,
    0,
    H * 0.8,
    colors.map((color, index) => [index / (colors.length - 1), color] as const),
  );
  ctx.fillRect(0, 0, W, H);
}

function rays(ctx: Ctx, x: number, y: number, color: string): void {
  for (let ray = 0; ray < 14; ray++) {
    at(ctx, x, y, () => shape(ctx, triangle(0, 0, 520, -52, 520, 52), color), (ray / 14) * TAU);
  }
}

function parachute(ctx: Ctx): void {
  ctx.strokeStyle = '#3a1730';
  ctx.lineWidth = 2.5;
  for (const x of [-96, -58, -20, 20, 58, 96]) {
    ctx.beginPath();
    ctx.moveTo(x, 0);
    ctx.lineTo(Math.sign(x) * 32, 76);
    ctx.stroke();
  }
  ctx.save();
  ctx.beginPath();
  ctx.ellipse(0, 2, 98, 84, 0, Math.PI, TAU);
  for (const x of [58, 20, -20, -58, -98]) ctx.quadraticCurveTo(x + 19, -15, x, 2);
  ctx.clip();
  for (const [wide, color] of [
    [98, '#ff4b3e'],
    [60, '#fff1cf'],
    [21, '#ff4b3e'],
  ] as const) {
    oval(ctx, 0, 2, wide, 84, color);
  }
  oval(ctx, 60, 10, 80, 100, '#7a123c2b');
  ctx.restore();
}

function island(ctx: Ctx): void {
  sky(ctx, '#5a2a8c', '#ff5d6c', '#ffc15e');
  halo(ctx, 236, 252, 190, '#fff0b0', 0.9);
  disc(ctx, 236, 252, 50, '#fff4c9');
  for (const [x, y, wide] of [
    [50, 96, 56],
    [292, 150, 44],
    [36, 226, 34],
  ] as const) {
    box(ctx, x - wide, y, wide * 2, 14, 7, '#ffffff38');
    box(ctx, x - wide * 0.5, y - 12, wide * 1.3, 14, 7, '#ffffff38');
  }
  box(ctx, 0, 300, W, 160, 0, '#c23f78');
  for (let wave = 0; wave < 9; wave++) {
    box(ctx, 236 - 50 + wave * 5 + (wave % 2) * 10, 306 + wave * 9, 88 - wave * 8, 3, 2, '#ffe3a3b0');
  }
  oval(ctx, 70, 352, 170, 48, '#3a1541');
  oval(ctx, 150, 396, 250, 62, '#2a0f35');
  at(ctx, 40, 326, () => palm(ctx, 92, '#2a0f35'));
  at(ctx, 96, 338, () => palm(ctx, 66, '#2a0f35'), 0.1);
  at(ctx, 282, 200, () => parachute(ctx), 0.1, 0.22);
  at(
    ctx,
    146,
    136,
    () => {
      parachute(ctx);
      at(ctx, 0, 196, () =>
        adventurer(ctx, { suit: '#ffb02e', trousers: '#4a2a7a', accent: '#2de2e6', skin: '#e9a577' }),
      );
    },
    -0.08,
    0.94,
  );
}

function planks(ctx: Ctx, x: number, y: number, wide: number, tall: number): void {
  box(ctx, x, y, wide, tall, 5, '#7a4a2a');
  const rows = Math.round(tall / 24);
  range(rows, (row) => {
    const top = y + 4 + (row * (tall - 4)) / rows;
    box(ctx, x + 4, top, wide - 8, tall / rows - 5, 3, pick(['#d9955a', '#c98349', '#e2a368'], row));
    for (const nail of [12, wide - 15]) disc(ctx, x + nail, top + tall / rows / 2 - 2, 2.2, '#6b3d20');
  });
}

function fort(ctx: Ctx): void {
  sky(ctx, '#2b49e8', '#4fb4ff', '#c8f1ff');
  rays(ctx, MIDDLE, 190, '#ffffff1c');
  halo(ctx, MIDDLE, 170, 170, '#ffffff', 0.55);
  for (const [x, y, size] of [
    [30, 122, 1],
    [300, 92, 0.9],
    [286, 262, 1.2],
    [24, 290, 1.1],
  ] as const) {
    at(
      ctx,
      x,
      y,
      () => {
        for (const [dx, dy, r] of [
          [-30, 4, 20],
          [-6, -10, 28],
          [26, 0, 23],
        ] as const)
          disc(ctx, dx, dy, r, '#ffffff');
        box(ctx, -50, 2, 100, 22, 11, '#ffffff');
      },
      0,
      size,
    );
  }
  oval(ctx, MIDDLE, 458, 260, 110, '#3fb56a');
  oval(ctx, MIDDLE + 40, 478, 260, 110, '#2f9a59');
  planks(ctx, 84, 262, 156, 108);
  planks(ctx, 58, 366, 208, 90);
  box(ctx, 72, 250, 180, 16, 6, '#8f5730');
  at(
    ctx,
    MIDDLE,
    250,
    () => {
      at(
        ctx,
        34,
        -124,
        () => {
          box(ctx, -5, -44, 10, 72, 4, '#7a4a2a');
          ctx.strokeStyle = '#ffd34d';
          ctx.lineWidth = 12;
          ctx.lineCap = 'round';
          ctx.beginPath();
          ctx.arc(0, 10, 54, -Math.PI * 0.74, -Math.PI * 0.26);
          ctx.stroke();
        },
        0.35,
      );
      adventurer(ctx, { suit: '#8b3dff', trousers: '#2b2d6e', accent: '#ff5da2', skin: '#ffcf9e' });
    },
    0,
    1.12,
  );
}

function coast(ctx: Ctx): void {
  sky(ctx, '#23125a', '#8a2a9c', '#ff5d8f', '#ffb65c');
  halo(ctx, MIDDLE, 168, 200, '#ffd27a', 0.7);
  ctx.save();
  ctx.beginPath();
  ctx.arc(MIDDLE, 168, 78, 0, TAU);
  ctx.clip();
  ctx.fillStyle = gradient(ctx, 0, 90, 0, 246, [
    [0, '#fff3b0'],
    [1, '#ff4f8a'],
  ]);
  ctx.fillRect(0, 80, W, 180);
  ctx.restore();
  const random = randomOf(12);
  range(13, (index) => {
    const tall = 46 + random() * 74 * (1 - Math.abs(index - 6) / 11);
    box(ctx, index * 26 - 8, 268 - tall, 24, tall + 10, [4, 4, 0, 0], '#3a1560');
    range(Math.floor(tall / 13), (row) => {
      for (const column of [4, 13])
        if (random() > 0.45) box(ctx, index * 26 - 8 + column, 274 - tall + row * 13, 5, 6, 1, '#ffc46b');
    });
  });
  box(ctx, 0, 266, W, 180, 0, '#1a0b3a');
  shape(
    ctx,
    [
      [140, 266],
      [184, 266],
      [350, 444],
      [-26, 444],
    ],
    '#35195e',
  );
  for (const side of [-1, 1]) {
    shape(
      ctx,
      [
        [MIDDLE + side * 22, 266],
        [MIDDLE + side * 25, 266],
        [MIDDLE + side * 200, 444],
        [MIDDLE + side * 186, 444],
      ],
      '#ff5db0',
    );
  }
  at(ctx, 30, 318, () => palm(ctx, 214, '#150830'), -0.06);
  at(ctx, 300, 304, () => palm(ctx, 158, '#150830'), -0.2);
  oval(ctx, MIDDLE, 352, 100, 13, '#0d0524');
  for (const side of [-1, 1]) box(ctx, MIDDLE + side * 66 - 15, 316, 30, 38, 8, '#0d0524');
  shape(
    ctx,
    [
      [114, 272],
      [210, 272],
      [232, 306],
      [92, 306],
    ],
    '#2a1248',
  );
  shape(
    ctx,
    [
      [122, 277],
      [202, 277],
      [218, 304],
      [106, 304],
    ],
    '#8ad8ff',
  );
  box(ctx, 76, 298, 172, 46, [18, 18, 12, 12], '#ffd02e');
  box(ctx, 76, 324, 172, 20, [0, 0, 12, 12], '#e09a12');
  box(ctx, 84, 306, 156, 13, 6, '#2a1248');
  for (const x of [88, 200]) {
    halo(ctx, x + 18, 312, 38, '#ff2d55', 0.7);
    box(ctx, x, 308, 36, 9, 4, '#ff3d5e');
  }
  box(ctx, 140, 325, 44, 14, 3, '#ffffff');
}

function stud(ctx: Ctx, x: number, y: number, wide: number, color: string, shade: string): void {
  range(Math.floor(wide / 30), (index) => box(ctx, x + 8 + index * 30, y - 7, 18, 12, 4, color));
  box(ctx, x, y, wide, 34, 8, shade);
  box(ctx, x, y, wide, 22, 8, color);
}

function toyWorld(ctx: Ctx): void {
  sky(ctx, '#7b5cff', '#ff8fc8', '#ffe0a8');
  rays(ctx, 176, 190, '#ffffff1a');
  for (const [x, y, wide, color, shade] of [
    [-30, 112, 98, '#5ce0c8', '#2fb39c'],
    [246, 150, 110, '#ffd34d', '#e0a41f'],
    [-14, 286, 128, '#4d9dff', '#2a6fd0'],
    [186, 330, 158, '#ff6b6b', '#d13f4f'],
    [-20, 398, 200, '#5ce0c8', '#2fb39c'],
  ] as const) {
    stud(ctx, x, y, wide, color, shade);
  }
  for (const [x, y] of [
    [286, 106],
    [44, 76],
    [48, 246],
  ] as const) {
    halo(ctx, x, y, 34, '#fff0a0', 0.8);
    disc(ctx, x, y, 14, '#e09a12');
    disc(ctx, x - 1, y - 1, 12, '#ffd84d');
    box(ctx, x - 4, y - 7, 6, 12, 2, '#fff3b8');
  }
  at(
    ctx,
    166,
    196,
    () => {
      at(ctx, -18, 40, () => box(ctx, -17, 0, 32, 56, 5, '#2b4bb8'), 0.5);
      at(ctx, 18, 40, () => box(ctx, -15, 0, 32, 56, 5, '#345ad6'), -0.34);
      at(ctx, -40, -28, () => box(ctx, -26, -62, 27, 66, 6, '#ffcf8a'), -0.5);
      at(ctx, 40, -28, () => box(ctx, -1, -62, 27, 66, 6, '#ffcf8a'), 0.34);
      box(ctx, -38, -34, 76, 78, 6, '#12b3a4');
      box(ctx, 12, -34, 26, 78, 6, '#00000014');
      at(ctx, 0, 6, () => box(ctx, -13, -13, 26, 26, 4, '#ffe27a'), TAU / 8);
      box(ctx, -29, -92, 58, 56, 15, '#ffcf8a');
      box(ctx, -33, -100, 66, 27, [15, 15, 4, 4], '#3a2050');
      box(ctx, -33, -80, 14, 16, 4, '#3a2050');
      for (const x of [-12, 12]) oval(ctx, x, -62, 4, 6, '#2a1538');
      ctx.fillStyle = '#2a1538';
      ctx.beginPath();
      ctx.arc(0, -54, 11, 0.15, Math.PI - 0.15);
      ctx.fill();
    },
    0.1,
    1.04,
  );
}

function ruins(ctx: Ctx, base: number, color: string, seed: number, windows: string): void {
  const random = randomOf(seed);
  for (let x = -20; x < W; ) {
    const wide = 40 + random() * 34;
    const tall = 60 + random() * 110;
    const top = base - tall;
    shape(
      ctx,
      [
        [x, H],
        [x, top],
        [x + wide * 0.3, top + 4],
        [x + wide * 0.45, top + 26 * random()],
        [x + wide * 0.7, top + 12],
        [x + wide, top + 46 * random()],
        [x + wide, H],
      ],
      color,
    );
    for (let y = top + 44; y < base; y += 22)
      for (let column = 8; column < wide - 10; column += 15)
        if (random() > 0.5) box(ctx, x + column, y, 7, 11, 1, windows);
    x += wide + random() * 18;
  }
}

function soldier(ctx: Ctx, color: string): void {
  for (const side of [-1, 1]) {
    at(ctx, side * 17, -92, () => box(ctx, -14, 0, 28, 100, 10, color), side * -0.14);
    at(ctx, side * 36, -182, () => box(ctx, -11, 0, 22, 66, 11, color), side * -0.5);
  }
  box(ctx, -39, -196, 78, 112, 24, color);
  box(ctx, -30, -206, 60, 74, 14, color);
  box(ctx, -17, -222, 34, 30, 10, color);
  box(ctx, -25, -252, 50, 38, [25, 25, 9, 9], color);
  box(ctx, -30, -226, 60, 9, 5, color);
  at(
    ctx,
    4,
    -132,
    () => {
      box(ctx, -62, -6, 124, 13, 4, color);
      box(ctx, 60, -3, 34, 6, 2, color);
      box(ctx, -78, -7, 26, 24, 5, color);
      box(ctx, 8, 2, 13, 32, 4, color);
      box(ctx, -6, -16, 32, 9, 3, color);
    },
    -0.42,
  );
}

function battlefield(ctx: Ctx): void {
  sky(ctx, '#12303a', '#4a6a5c', '#f0a04b', '#ffd68a');
  halo(ctx, 206, 226, 210, '#ffe2a0', 0.95);
  disc(ctx, 206, 214, 42, '#fff3cf');
  ruins(ctx, 300, '#c97f42', 5, '#ffc97a');
  ruins(ctx, 340, '#7a4a35', 9, '#f0a04b');
  at(
    ctx,
    84,
    92,
    () => {
      box(ctx, -66, -29, 150, 4, 2, '#0c1d24');
      box(ctx, 6, -28, 6, 14, 1, '#0c1d24');
      oval(ctx, 14, 0, 38, 19, '#0c1d24');
      shape(
        ctx,
        [
          [-14, -9],
          [-84, -11],
          [-84, -4],
          [-10, 10],
        ],
        '#0c1d24',
      );
      shape(ctx, triangle(-92, -28, -74, -28, -80, 0), '#0c1d24');
      oval(ctx, 33, -4, 13, 9, '#ffd68a');
      box(ctx, -14, 24, 62, 4, 2, '#0c1d24');
      for (const x of [0, 28]) box(ctx, x, 14, 4, 12, 1, '#0c1d24');
    },
    0.1,
  );
  oval(ctx, MIDDLE, 440, 260, 70, '#2a1d22');
  at(ctx, MIDDLE + 6, 400, () => soldier(ctx, '#ffb45e'), 0, 0.98);
  at(ctx, MIDDLE, 400, () => soldier(ctx, '#1a1a22'), 0, 0.98);
  const random = randomOf(4);
  range(34, () => disc(ctx, random() * W, 110 + random() * 300, 1 + random() * 2, '#ffcf7acc'));
}

export const GAME_CARDS: readonly Picture[] = [
  card('gaming/FreeFire.jpg', island),
  card('gaming/fortnite.jpeg', fort),
  card('gaming/gta 5.jpg', coast),
  card('gaming/Minecraft.jpg', blocks),
  card('gaming/roblox.jpg', toyWorld),
  card('gaming/warzone.avif', battlefield),
];
