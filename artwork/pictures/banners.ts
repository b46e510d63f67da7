/*
 * Paints five wide banners with canvas calls and exports them as named entries that pair a size
 * with a draw function. Each function first covers the whole area with a gradient and then adds
 * layers from back to front, so the order of calls is also the order of depth. Scattered parts
 * take their numbers from a generator made inside the function with a fixed argument. The
 * functions share nothing but the two size constants and the context, on which they leave their
 * fill and line settings behind.
 */
import { at, box, type Ctx, disc, gradient, halo, pick, randomOf, range, shape, TAU } from '../canvas.ts';
import type { Picture } from '../clip.ts';

/**
 * The scenes also hold coordinates written for this size, such as beams 470 long, so changing
 * these two constants alone doesn't rescale them.
 */
const width = 1200;
const height = 480;

function stage(ctx: Ctx): void {
  ctx.fillStyle = gradient(ctx, 0, 0, 0, height, [
    [0, '#1a0c45'],
    [1, '#7a1f8f'],
  ]);
  ctx.fillRect(0, 0, width, height);
  for (const [x, turn, color] of [
    [120, 0.5, '#2de2e6'],
    [340, 0.22, '#ff4fa3'],
    [600, 0, '#ffd34d'],
    [860, -0.22, '#ff4fa3'],
    [1080, -0.5, '#2de2e6'],
  ] as const) {
    // The turn is negated here: the lamp at x 120 has 0.5 in the table, and its beam leans right,
    // towards the middle.
    at(
      ctx,
      x,
      -10,
      () => {
        ctx.globalAlpha = 0.5;
        // Widens from 32 to 260 on the way down. The far stop is the same colour with zero alpha,
        // so the beam fades without changing hue; the canvas has to understand relative colour
        // syntax.
        shape(
          ctx,
          [
            [-16, 0],
            [16, 0],
            [130, 470],
            [-130, 470],
          ],
          gradient(ctx, 0, 0, 0, 470, [
            [0, color],
            [1, `rgb(from ${color} r g b / 0)`],
          ]),
        );
      },
      -turn,
    );
    // The lamp has to be opaque, unlike its beam at half alpha.
    ctx.globalAlpha = 1;
    disc(ctx, x, 0, 20, '#ffffff');
  }
  const random = randomOf(3);
  // Rows run from the back to the front, each lower and darker, so that nearer people cover those
  // behind them.
  for (const [row, color] of [
    [350, '#3c1668'],
    [390, '#280d4d'],
    [436, '#160732'],
  ] as const) {
    // Starts at -20 and ends at 1222, which makes 28 people a row and lets the crowd run off both
    // edges.
    for (let x = -20; x < width + 30; x += 46) {
      const y = row + random() * 20;
      disc(ctx, x + random() * 16, y, 22, color);
      box(ctx, x - 26, y + 16, 62, 130, 26, color);
      // Some people raise an arm. The lean takes one more random number only in that case, so a
      // new threshold also moves everybody who comes later.
      if (random() > 0.62) at(ctx, x + 16, y + 30, () => box(ctx, -7, -92, 14, 96, 7, color), (random() - 0.5) * 0.7);
    }
  }
}

function waves(ctx: Ctx): void {
  ctx.fillStyle = gradient(ctx, 0, 0, width, height, [
    [0, '#ff9d6b'],
    [0.5, '#ff5d9e'],
    [1, '#6d28ff'],
  ]);
  ctx.fillRect(0, 0, width, height);
  disc(ctx, 880, 190, 96, '#fff0b8');
  // The three back layers are translucent and let the sun show through; the two in front are
  // opaque. Each layer sits 54 lower, with shorter and flatter waves.
  ['#ffb08a99', '#f2589f99', '#a03cd699', '#5a22c4', '#2f1280'].forEach((color, layer) => {
    ctx.fillStyle = color;
    ctx.beginPath();
    ctx.moveTo(0, height);
    // Includes x 1200, so the crest reaches the right edge before the path drops to the corner.
    // The fill closes the path along the bottom.
    for (let x = 0; x <= width; x += 10)
      ctx.lineTo(x, 210 + layer * 54 + Math.sin(x / (130 - layer * 12) + layer * 1.9) * (40 - layer * 4));
    ctx.lineTo(width, height);
    ctx.fill();
  });
}

function pixels(ctx: Ctx): void {
  const size = 24;
  const random = randomOf(19);
  // The cells of 24 divide the banner exactly into 50 columns and 20 rows.
  for (let row = 0; row < height / size; row++)
    for (let column = 0; column < width / size; column++) {
      const hill = 11 + Math.sin(column / 5) * 2.4 + Math.sin(column / 2.3) * 1.2;
      // The index grows by a third per row and stops at 4 from row 12 on; turning the fraction
      // into a position is left to pick.
      const sky = pick(['#4d7cff', '#5f8dff', '#7aa5ff', '#98c0ff', '#b8d8ff'], Math.min(4, row / 3));
      // Chooses by depth below the hill line. In column 0 the hill is 11, so row 12 has depth 1
      // and is darker green, while row 14 has depth 3 and is earth. Random numbers are used up
      // only from depth 2.4 downwards.
      const ground = row - hill < 1 ? '#8df08f' : row - hill < 2.4 ? '#4cc46b' : random() > 0.8 ? '#84482f' : '#a0603c';
      ctx.fillStyle = row > hill ? ground : sky;
      ctx.fillRect(column * size, row * size, size, size);
    }
  // Paints one cell per letter and skips letters that have no colour, such as the dots. The
  // positions passed below are multiples of 24, which keeps the sprites on the background grid.
  const sprite = (x: number, y: number, rows: readonly string[], colors: Readonly<Record<string, string>>) =>
    rows.forEach((line, row) => {
      [...line].forEach((letter, column) => {
        const color = colors[letter];
        if (color) box(ctx, x + column * size, y + row * size, size, size, 0, color);
      });
    });
  sprite(96, 48, ['..www...', '.wwwwww.', 'wwwwwwww'], { w: '#ffffff' });
  sprite(744, 72, ['...www..', '.wwwwwww'], { w: '#ffffff' });
  sprite(432, 48, ['.rr.', 'rrrr', 'rrrr', '.rr.', '.k..', '..k.', '.k..'], { r: '#ff5d8f', k: '#ffffff' });
  sprite(960, 48, ['.yy.', 'yyyy', 'yyyy', '.yy.'], { y: '#fff3a0' });
}

function shapes(ctx: Ctx): void {
  ctx.fillStyle = gradient(ctx, 0, 0, width, height, [
    [0, '#2a1466'],
    [1, '#6d28ff'],
  ]);
  ctx.fillRect(0, 0, width, height);
  const random = randomOf(42);
  // Each round takes four random numbers in a fixed order: reach, x, y and turn. Forms that ignore
  // reach still use one up, so the places don't depend on the form.
  range(46, (index) => {
    const color = pick(['#ff7ab8', '#2de2e6', '#ffd34d', '#ffffff', '#a97bff'], index);
    const reach = 16 + random() * 26;
    at(
      ctx,
      random() * width,
      random() * height,
      () => {
        ctx.lineWidth = 9;
        ctx.strokeStyle = color;
        ctx.lineJoin = 'round';
        ctx.lineCap = 'round';
        ctx.beginPath();
        if (index % 4 === 0) ctx.arc(0, 0, reach, 0, Math.PI);
        // The first lineTo on an empty path only sets the starting point, so no moveTo is needed.
        // Odd bends go up to -11, even ones down to 11.
        if (index % 4 === 1) for (let bend = -3; bend <= 3; bend++) ctx.lineTo(bend * 17, bend % 2 ? -11 : 11);
        if (index % 4 === 2) ctx.arc(0, 0, reach * 0.7, 0, TAU);
        if (index % 4 === 3) for (let step = -50; step <= 50; step += 4) ctx.lineTo(step, Math.sin(step / 9) * 12);
        ctx.stroke();
        if (index % 4 === 2) disc(ctx, 0, 0, reach * 0.3, color);
      },
      random() * TAU,
    );
  });
}

function forest(ctx: Ctx): void {
  ctx.fillStyle = gradient(ctx, 0, 0, 0, height, [
    [0, '#0f4a6b'],
    [0.6, '#3aa6a0'],
    [1, '#ffe2a0'],
  ]);
  ctx.fillRect(0, 0, width, height);
  halo(ctx, 310, 210, 220, '#fff3c4', 0.7);
  disc(ctx, 310, 210, 62, '#fff6d6');
  const random = randomOf(11);
  ['#4fae9f', '#2b8580', '#175f66', '#0b3c4a'].forEach((color, layer) => {
    // Bases lie at 300, 362, 424 and 486. The last is below the banner, but its ground starts 34
    // higher, at 452, and still shows.
    const base = 300 + layer * 62;
    ctx.fillStyle = color;
    ctx.fillRect(0, base - 34, width, height - base + 34);
    for (let x = -30; x < width + 40; x += 44 - layer * 3) {
      const tall = (84 + random() * 70) * (0.7 + layer * 0.22);
      const spot = x + random() * 20;
      // Three overlapping triangles make a tree, narrower towards the top. Their tips lie at 0.44,
      // 0.74 and 1 times the height, so the last one ends exactly at the full height.
      for (const part of [0, 0.3, 0.56])
        shape(
          ctx,
          [
            [spot - (34 - part * 26), base + 12 - tall * part],
            [spot + (34 - part * 26), base + 12 - tall * part],
            [spot, base - tall * (part + 0.44)],
          ],
          color,
        );
    }
  });
  for (const [x, y] of [
    [560, 110],
    [604, 92],
    [650, 122],
  ] as const) {
    ctx.strokeStyle = '#0b3c4a';
    ctx.lineWidth = 4;
    ctx.beginPath();
    ctx.moveTo(x - 16, y - 8);
    ctx.quadraticCurveTo(x - 6, y - 10, x, y);
    ctx.quadraticCurveTo(x + 6, y - 10, x + 16, y - 8);
    ctx.stroke();
  }
}

/**
 * The entries hold the functions themselves, so nothing is painted until somebody calls draw with
 * a context.
 */
export const BANNERS: readonly Picture[] = [
  { name: 'banner-stage', width, height, draw: stage },
  { name: 'banner-waves', width, height, draw: waves },
  { name: 'banner-pixels', width, height, draw: pixels },
  { name: 'banner-shapes', width, height, draw: shapes },
  { name: 'banner-forest', width, height, draw: forest },
];
