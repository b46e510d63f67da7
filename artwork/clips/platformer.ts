/*
 * Plays a small platform game by itself: a fox runs through a tiled level, jumps and gathers
 * coins. The whole run is worked out once when `scene` is called, and each frame looks up the
 * fox's height for its time. The landscape is painted from back to front on a small canvas, which
 * is then enlarged onto the real one, and the text is written on top at full size. Camera, coins
 * and score all follow from the time, so no frame builds on an earlier one.
 */
import { type Ctx, pick, range, type Scene, wrap, write } from '../canvas.ts';
import { type Clip, WIDE } from '../clip.ts';
import { line } from '../tune.ts';

/** Drawn on a small grid and shown four times as large. */
const PIXEL = 4;
/**
 * The small canvas's size. Everything painted through `pixels` is measured in these units.
 */
const COLUMNS = WIDE.width / PIXEL;
const ROWS = WIDE.height / PIXEL;
const TILE = 12;
/**
 * Small pixels per second, for the camera and for the fox's run alike.
 */
const SPEED = 62;
const BPM = 150;

/** The ground's height in tiles, one letter for each column of tiles; a space is a gap. */
const LEVEL =
  '2222222222  33333322222  222444444  3333333222222  5555444  222222222233333  444422222222222222222222222222';
const COLORS: Readonly<Record<string, string>> = {
  k: '#2b1d4f',
  r: '#ff5d5d',
  o: '#ffa03c',
  w: '#ffffff',
  s: '#ffd9b3',
  b: '#3c6bff',
  p: '#8f4dff',
  y: '#ffd84a',
  g: '#4cc46b',
  d: '#2f8f5b',
};
/**
 * Two running poses, then the one for the air. Dots have no entry in `COLORS` and stay
 * see-through.
 */
const FOX = [
  [
    '..o.....o...',
    '..oo...oo...',
    '..ooooooo...',
    '.oowooowoo..',
    '.ookooo ko..',
    '.owwwkwwwo..',
    '..wwwwwww...',
    'o..ppppp....',
    'oo.pppppp...',
    '.oopppppp...',
    '..okk..kk...',
    '...kk..kk...',
  ],
  [
    '..o.....o...',
    '..oo...oo...',
    '..ooooooo...',
    '.oowooowoo..',
    '.ookoookoo..',
    '.owwwkwwwo..',
    '..wwwwwww...',
    '...ppppp....',
    'oo.pppppp...',
    'ooopppppp...',
    '..o.kkkk....',
    '....kk.kk...',
  ],
  [
    '..o.....o...',
    '..oo...oo...',
    '..ooooooo...',
    '.oowooowoo..',
    '.ookoookoo..',
    '.owwwkwwwo..',
    '..wwwwwww...',
    'oo.pppppppo.',
    'ooopppppp...',
    '..opppppp...',
    '..kk....kk..',
    '.kk......kk.',
  ],
];
const SLIME = ['....gggg....', '..gggggggg..', '.ggwkggwkgg.', '.ggwkggwkgg.', 'gggggggggggg', 'dddddddddddd'];

const tune = [
  ...line('lead', 'C5 . E5 G5 . E5 A5 G5 F5 . A5 C6 . A5 G5 . E5 . G5 C6 . B5 A5 G5 F5 E5 D5 . G5 . B4 .', {
    bpm: BPM,
    times: 3,
    gain: 0.2,
  }),
  ...line('bass', 'C3 . G2 . C3 . G2 . F2 . C3 . F2 . C3 . A2 . E2 . A2 . E2 . F2 . F2 . G2 . G2 .', {
    bpm: BPM,
    times: 3,
    gain: 0.42,
  }),
  ...line('hat', 'x . x x', { bpm: BPM, times: 20, gain: 0.22 }),
  ...line('snare', '. . x . . . x .', { bpm: BPM, times: 10, gain: 0.22 }),
];

/**
 * The corner is rounded before whole columns and rows are added, so a sprite moves as one piece
 * and stays on the pixel grid.
 */
function sprite(ctx: Ctx, rows: readonly string[], x: number, y: number): void {
  rows.forEach((row, line) => {
    [...row].forEach((letter, column) => {
      const color = COLORS[letter];
      if (!color) return;
      ctx.fillStyle = color;
      ctx.fillRect(Math.round(x) + column, Math.round(y) + line, 1, 1);
    });
  });
}

/**
 * Gives the y of the surface, so a smaller number is higher ground: with 135 rows, the letter 2
 * gives 135 - 24 = 111. A gap gives null, and places outside the level count as height 2.
 */
function groundAt(x: number): number | null {
  const letter = LEVEL[Math.floor(x / TILE)] ?? '2';
  return letter === ' ' ? null : ROWS - Number(letter) * TILE;
}

/** The fox's run, worked out once: it jumps before gaps, steps and slimes. */
function run(slimes: readonly number[], seconds: number): { y: number; air: boolean }[] {
  // One entry for each sixtieth of a second; `y` is where the feet are, counted downwards.
  const steps: { y: number; air: boolean }[] = [];
  let y = ROWS - 2 * TILE;
  let rise = 0;
  let air = false;
  for (let step = 0; step < seconds * 60; step++) {
    // Has to match the fox's place in `scene`, 70 plus the camera, or the jumps would come at the
    // wrong spots.
    const x = 70 + (step / 60) * SPEED;
    const ahead = groundAt(x + 10);
    const slime = slimes.some((at) => at - x > 0 && at - x < 15);
    // Looks 10 pixels ahead and jumps only from the ground. The 2 pixels of slack keep level
    // ground from counting as a step.
    if (!air && (ahead === null || ahead < y - 2 || slime)) {
      // Together with the pull of 430 this lifts the fox about 26 pixels, just over two tiles, and
      // keeps it up for some 0.7 seconds. At this speed that is about 43 pixels of level ground,
      // while a gap is 24 wide.
      rise = -152;
      air = true;
    }
    // The pull also acts while running, so `rise` is above 0 at each step and the landing test
    // below puts the feet back on the ground.
    rise += 430 / 60;
    y += rise / 60;
    // In the air there is nothing to land on over a gap. A fox that isn't jumping would drop to 40
    // pixels below the picture instead.
    const ground = groundAt(x) ?? (air ? null : ROWS + 40);
    // Landing counts only on the way down, so a rising fox can pass the edge of a step and then
    // settle on top of it.
    if (ground !== null && y >= ground && rise > 0) {
      y = ground;
      rise = 0;
      air = false;
    }
    steps.push({ y, air });
  }
  return steps;
}

function scene(): Scene {
  const small = new OffscreenCanvas(COLUMNS, ROWS);
  const pixels = small.getContext('2d') as unknown as Ctx;
  const slimes = [17.5, 44, 70].map((tile) => tile * TILE);
  // 16 seconds give 960 entries, more than the 14 seconds of the clip use.
  const path = run(slimes, 16);
  const coins = range(34, (index) => ({ x: 150 + index * 30, lift: 22 + (index % 3) * 7 }));

  return (ctx, time) => {
    const camera = time * SPEED;
    pixels.fillStyle = '#7fd4ff';
    pixels.fillRect(0, 0, COLUMNS, ROWS);
    pixels.fillStyle = '#a8e4ff';
    pixels.fillRect(0, 56, COLUMNS, 24);
    pixels.fillStyle = '#d3f3ff';
    pixels.fillRect(0, 80, COLUMNS, 60);
    pixels.fillStyle = '#fff3b0';
    pixels.fillRect(188, 14, 16, 20);
    pixels.fillRect(186, 16, 20, 16);
    for (let cloud = 0; cloud < 5; cloud++) {
      // The clouds drift at 0.12 of the camera's pace. They run from -50 to 270, and at 34 wide
      // they are out of sight on a 240-pixel canvas when they jump back.
      const x = Math.round(wrap(cloud * 71 - camera * 0.12, 320)) - 50;
      pixels.fillStyle = '#ffffff';
      pixels.fillRect(x, 22 + (cloud % 3) * 12, 34, 6);
      pixels.fillRect(x + 7, 18 + (cloud % 3) * 12, 18, 5);
    }
    for (const [pace, color, base, tall] of [
      [0.25, '#8fc7e8', 104, 26],
      [0.5, '#66b590', 118, 18],
    ] as const) {
      pixels.fillStyle = color;
      // Hills are painted one column at a time, the far and slower range first. The bracket stays
      // between 0.2 and 1, so the far tops lie between about 99 and 78.
      for (let x = 0; x < COLUMNS; x++) {
        const spot = Math.round(x + camera * pace);
        const top = Math.round(base - tall * (0.6 + 0.4 * Math.sin(spot / 17) * Math.sin(spot / 41)));
        pixels.fillRect(x, top, 1, ROWS - top);
      }
    }
    const first = Math.floor(camera / TILE);
    // The extra tile on the right fills the strip that opens as the first one slides out on the
    // left.
    for (let tile = first; tile <= first + COLUMNS / TILE + 1; tile++) {
      const top = groundAt(tile * TILE);
      if (top === null) continue;
      const x = Math.round(tile * TILE - camera);
      pixels.fillStyle = '#a0603c';
      pixels.fillRect(x, top, TILE, ROWS - top);
      pixels.fillStyle = '#84482f';
      for (let y = top + 7; y < ROWS; y += 12) pixels.fillRect(x + (tile % 2 ? 2 : 6), y, 4, 3);
      pixels.fillStyle = '#4cc46b';
      pixels.fillRect(x, top, TILE, 4);
      pixels.fillStyle = '#8df08f';
      pixels.fillRect(x, top, TILE, 1);
    }
    const fox = 70 + camera;
    let earned = 0;
    for (const coin of coins) {
      // Score and vanished coins depend on distance alone, not on the height of the jump. At 5.6
      // seconds the fox is at 417.2, so the ten coins from 150 to 420 are counted.
      if (coin.x <= fox + 4) {
        earned += 1;
        continue;
      }
      const ground = groundAt(coin.x) ?? ROWS - 3 * TILE;
      // Changing widths make the coin seem to spin, and adding its x puts neighbours out of step.
      // The narrowest, 2, skips the taller middle part.
      const wide = pick([6, 4, 2, 4], time * 7 + coin.x);
      pixels.fillStyle = '#ffd84a';
      const left = Math.round(coin.x - camera - wide / 2);
      pixels.fillRect(left, ground - coin.lift + 1, wide, 6);
      if (wide > 2) pixels.fillRect(left + 1, ground - coin.lift, wide - 2, 8);
      pixels.fillStyle = '#fff6c2';
      pixels.fillRect(left + (wide > 4 ? 1 : 0), ground - coin.lift + 2, 1, 4);
    }
    for (const slime of slimes)
      sprite(pixels, SLIME, slime - camera, (groundAt(slime) ?? ROWS) - 6 + (Math.sin(time * 6) > 0 ? 0 : 1));
    const step = pick(path, Math.min(path.length - 1, time * 60));
    // The 12-wide sprite starts at 64 so that its middle is at 70, where the run was worked out.
    // Taking 12 off the height puts its last row on the ground.
    sprite(pixels, pick(FOX, step.air ? 2 : Math.floor(time * 9) % 2), 64, step.y - 12);

    // Without this the enlarged pixels would be blurred.
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(small, 0, 0, WIDE.width, WIDE.height);
    write(ctx, `MONEDAS ${String(earned).padStart(2, '0')}`, 30, 40, 26, '#2b1d4f');
    write(ctx, 'EL BOSQUE', WIDE.width - 30, 40, 26, '#2b1d4f', 'right');
  };
}

export const platformer: Clip = { name: 'platformer', ...WIDE, seconds: 14, poster: 5.6, notes: tune, scene };
