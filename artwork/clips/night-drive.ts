/*
 * Paints a one-minute drive along a curving road, one picture for each time it is given, and lists
 * the notes that go with it. The outer call of `scene` makes the stars and peaks once; the
 * function it returns works out the rest from the time, so no frame depends on the one before.
 * `hourAt` gives each frame its colours and the sun's height, and a single bend value shifts sky,
 * road and car together. Painting runs from far to near, because later layers cover parts of
 * earlier ones.
 */
import {
  at,
  between,
  box,
  type Ctx,
  disc,
  gradient,
  halo,
  mix,
  pick,
  randomOf,
  range,
  type Scene,
  shape,
  wrap,
  write,
} from '../canvas.ts';
import { type Clip, WIDE } from '../clip.ts';
import { beat, line } from '../tune.ts';

const { width, height } = WIDE;
const HORIZON = 292;
const BPM = 112;
/**
 * Four beats of 60 / 112 seconds, about 2.143 seconds. The clip's 28 bars therefore come to 60
 * seconds.
 */
const BAR = (60 / BPM) * 4;

const half = { bpm: BPM, unit: 0.5 };
/**
 * With steps of half a beat, the 32 steps of pad and bass fill four bars, and seven rounds fill
 * all 28. Counting `from` in beats, the kick enters after 16 beats, or four bars, and its 24
 * one-bar rounds end at bar 28 as well. Moving a part's start means changing its `times` too.
 */
const tune = [
  ...line('pad', 'A3+C4+E4 - - - - - - - F3+A3+C4 - - - - - - - C3+G3+E4 - - - - - - - G3+B3+D4 - - - - - - -', {
    ...half,
    times: 7,
    gain: 0.15,
  }),
  ...line('bass', 'A1 A2 A1 A2 A1 A2 A1 A2 F1 F2 F1 F2 F1 F2 F1 F2 C2 C3 C2 C3 C2 C3 C2 C3 G1 G2 G1 G2 G1 G2 B1 B2', {
    ...half,
    times: 7,
    gain: 0.36,
  }),
  ...line('kick', 'x . x . x . x .', { ...half, from: 16, times: 24, gain: 0.5 }),
  ...line('snare', '. . x . . . x .', { ...half, from: 16, times: 24, gain: 0.4 }),
  ...line('hat', '. x . x . x . x', { ...half, from: 32, times: 20, gain: 0.22 }),
  ...line('lead', 'E5 - - D5 C5 - A4 - C5 - - B4 A4 - F4 - G4 - - C5 E5 - D5 C5 D5 - - - B4 - G4 -', {
    ...half,
    from: 32,
    times: 2,
    gain: 0.2,
  }),
  ...line('lead', 'A5 - G5 E5 - C5 D5 E5 F5 - E5 C5 - A4 C5 - G5 - E5 C5 - E5 G5 - D5 - E5 D5 B4 - - -', {
    ...half,
    from: 64,
    times: 2,
    gain: 0.2,
  }),
  ...line('pluck', 'A4 E5 C5 E5 A4 E5 C5 E5 F4 C5 A4 C5 F4 C5 A4 C5 C5 G5 E5 G5 C5 G5 E5 G5 G4 D5 B4 D5 G4 D5 B4 D5', {
    ...half,
    from: 48,
    times: 4,
    gain: 0.2,
  }),
];

/** The drive goes from dusk through the night into the morning. */
const HOURS = [
  { high: [252, 62, 22], low: [328, 85, 62], ground: [262, 55, 17], sun: 0.85 },
  { high: [244, 68, 13], low: [286, 70, 40], ground: [250, 55, 12], sun: 0.2 },
  { high: [230, 66, 16], low: [236, 68, 42], ground: [238, 50, 13], sun: 0 },
  { high: [240, 58, 28], low: [326, 72, 58], ground: [252, 46, 18], sun: 0.25 },
  { high: [232, 55, 46], low: [28, 95, 68], ground: [262, 38, 26], sun: 0.8 },
] as const;

/**
 * Spreads the 50 seconds from 6 to 56 over the four gaps between the five hours, 12.5 seconds
 * each. At 12.25 the place is 0.125 * 4 = 0.5, halfway from the first hour to the second. At place
 * 4 both picks give the last hour and `part` is 0, so the morning stays as listed.
 */
function hourAt(time: number) {
  const place = between(time, 6, 56) * (HOURS.length - 1);
  const from = pick(HOURS, Math.min(place, HOURS.length - 1));
  const to = pick(HOURS, Math.min(Math.floor(place) + 1, HOURS.length - 1));
  const part = place % 1;
  const blend = (a: readonly [number, number, number], b: readonly [number, number, number], light = 0) => {
    // Takes the shorter way round the colour wheel. From hue 326 to 28 this gives (-298 + 540) %
    // 360 - 180 = 62, so the sky passes through red up to 388, which is 28 again, instead of
    // running back through blue and green.
    const turn = ((b[0] - a[0] + 540) % 360) - 180;
    return `hsl(${a[0] + turn * part} ${mix(a[1], b[1], part)}% ${mix(a[2], b[2], part) + light}%)`;
  };
  return {
    high: blend(from.high, to.high),
    low: blend(from.low, to.low),
    ground: blend(from.ground, to.ground),
    lane: blend(from.ground, to.ground, 7),
    sun: mix(from.sun, to.sun, part),
  };
}

/**
 * The foot of the trunk is at 0, 0 and negative y is up, so the caller can place and scale the
 * tree by the point where it meets the ground.
 */
function palm(ctx: Ctx, color: string): void {
  ctx.strokeStyle = color;
  ctx.lineCap = 'round';
  ctx.lineWidth = 9;
  ctx.beginPath();
  ctx.moveTo(0, 0);
  ctx.quadraticCurveTo(12, -90, -4, -172);
  ctx.stroke();
  ctx.lineWidth = 10;
  for (const [x, y] of [
    [-74, -150],
    [-56, -206],
    [-6, -226],
    [48, -208],
    [70, -154],
    [-40, -122],
    [40, -124],
  ] as const) {
    ctx.beginPath();
    ctx.moveTo(-4, -172);
    // The control point sits 22 above the higher of crown and tip. A tip at -150, below the crown,
    // still gets -194, so that leaf rises first and then droops.
    ctx.quadraticCurveTo(x * 0.6, Math.min(y, -172) - 22, x, y);
    ctx.stroke();
  }
}

/**
 * Works in coordinates around the car's middle and paints back to front: shadow, wheels, cabin,
 * window, body, lights. `lean` is the road's bend, at most 1.4 either way, which moves the car up
 * to 56 pixels sideways and tilts it slightly.
 */
function car(ctx: Ctx, lean: number, bounce: number): void {
  at(
    ctx,
    480 + lean * 40,
    482 + bounce,
    () => {
      ctx.globalAlpha = 0.5;
      ctx.fillStyle = '#05020f';
      ctx.beginPath();
      ctx.ellipse(0, 38, 128, 15, 0, 0, Math.PI * 2);
      ctx.fill();
      // Only the shadow is half transparent; without this the whole car would be.
      ctx.globalAlpha = 1;
      box(ctx, -104, 6, 36, 36, 8, '#0a0716');
      box(ctx, 68, 6, 36, 36, 8, '#0a0716');
      shape(
        ctx,
        [
          [-70, -56],
          [70, -56],
          [94, -16],
          [-94, -16],
        ],
        '#1a1333',
      );
      shape(
        ctx,
        [
          [-62, -50],
          [62, -50],
          [80, -20],
          [-80, -20],
        ],
        gradient(ctx, -80, -50, 80, -20, [
          [0, '#7fd8ff'],
          [1, '#4a2fa8'],
        ]),
      );
      box(
        ctx,
        -110,
        -18,
        220,
        46,
        13,
        gradient(ctx, 0, -18, 0, 28, [
          [0, '#ff4f8b'],
          [1, '#a31c6e'],
        ]),
      );
      box(ctx, -100, -8, 200, 17, 8, '#2a0b36');
      box(ctx, -96, -5, 56, 11, 5, '#ff3344');
      box(ctx, 40, -5, 56, 11, 5, '#ff3344');
      halo(ctx, -68, 0, 50, '#ff3344', 0.6);
      halo(ctx, 68, 0, 50, '#ff3344', 0.6);
      box(ctx, -30, 11, 60, 13, 3, '#fff3d0');
      write(ctx, 'KRVX', 0, 18, 11, '#2a0b36', 'center');
    },
    lean * 0.03,
  );
}

function scene(): Scene {
  const random = randomOf(12);
  // Stars and peaks draw from one generator. The stars take 180 numbers first, so changing their
  // count also changes the peaks.
  const stars = range(60, () => ({ x: random() * width, y: random() * 230, size: 0.6 + random() * 1.2 }));
  const peaks = range(15, (index) => ({ x: index * 128 + random() * 40, tall: 40 + random() * 74 }));

  return (ctx, time) => {
    const hour = hourAt(time);
    // Two slow waves of different pace, so the curves don't repeat at a steady rhythm. The sum
    // stays within 1.4 either way.
    const bend = Math.sin(time * 0.33) * 0.9 + Math.sin(time * 0.17) * 0.5;
    ctx.fillStyle = gradient(ctx, 0, 0, 0, HORIZON, [
      [0, hour.high],
      [1, hour.low],
    ]);
    ctx.fillRect(0, 0, width, HORIZON);
    ctx.globalAlpha = 1 - hour.sun;
    for (const star of stars) disc(ctx, wrap(star.x - bend * 12, width), star.y, star.size, '#ffffff');
    ctx.globalAlpha = 1;
    // At 0 the sun's centre is at 400 and its top at 306, below the horizon at 292, so the ground
    // painted later hides it completely. At 0.85 the centre is at about 227.
    const sunY = mix(400, 196, hour.sun);
    halo(ctx, 480 - bend * 30, sunY, 230, '#ffd59e', hour.sun * 0.5);
    disc(
      ctx,
      480 - bend * 30,
      sunY,
      94,
      gradient(ctx, 0, sunY - 94, 0, sunY + 94, [
        [0, '#fff1a8'],
        [1, '#ff5f8f'],
      ]),
    );
    for (const peak of peaks) {
      // Fifteen peaks 128 apart make up the 1920 of the wrap. Taking off 300 puts the jump outside
      // the picture, as a peak reaches only 120 to each side.
      const x = wrap(peak.x - time * 3 - bend * 40, 1920) - 300;
      shape(
        ctx,
        [
          [x - 120, HORIZON],
          [x, HORIZON - peak.tall],
          [x + 120, HORIZON],
        ],
        hour.high,
      );
    }

    ctx.fillStyle = hour.ground;
    ctx.fillRect(0, HORIZON, width, height - HORIZON);
    // Depth is 0 at the horizon and 1 at the bottom edge. The bend fades with the square of what
    // is left, so the road swings far away but stays centred under the car. `wide` is half the
    // road's width, from 8 up to 528.
    const road = (depth: number) => ({
      x: 480 + bend * 210 * (1 - depth) ** 2 * 1.1,
      wide: 8 + depth * 520,
      y: HORIZON + depth ** 1.15 * (height - HORIZON),
    });
    // Bands whose far edges crowd together at the horizon.
    const travel = time * 1.5;
    // Counts from 34 down to 1, so that far bands are painted first. A band's far edge uses the
    // same formula as the near edge of the next one out, so they meet. With no travel, band 1 runs
    // from depth 1.4 / 1.4 = 1 back to 1.4 / 2.4, about 0.58.
    const bands = range(34, (index) => 34 - index).flatMap((band) => {
      const near = 1.4 / (band - wrap(travel * 2, 1) + 0.4);
      const far = 1.4 / (band + 1 - wrap(travel * 2, 1) + 0.4);
      // When the wrap starts over, each band takes the place of the one beyond it while the floor
      // goes up by one. The sum stays the same for a given stripe, so it keeps its colour as it
      // comes nearer.
      const odd = (band + Math.floor(travel * 2)) % 2 === 0;
      return far > 1 ? [] : [{ near: road(Math.min(1.05, near)), far: road(far), odd }];
    });
    /** A strip of each band, from `left` to `right` of the road's half width. */
    const strip = (left: number, right: number, color: (odd: boolean) => string | null) => {
      for (const { near: a, far: b, odd } of bands) {
        const fill = color(odd);
        if (!fill) continue;
        // The near edge reaches one pixel lower to overlap the next band and hide the seam.
        shape(
          ctx,
          [
            [a.x + a.wide * left, a.y + 1],
            [a.x + a.wide * right, a.y + 1],
            [b.x + b.wide * right, b.y],
            [b.x + b.wide * left, b.y],
          ],
          fill,
        );
      }
    };
    // Lays the striped edge over the full width first. The lane on top leaves 6 percent of it
    // showing on each side, and the null colour for even bands turns the lane lines into dashes.
    strip(-1, 1, (odd) => (odd ? '#ff6fae' : '#fff1f7'));
    strip(-0.94, 0.94, () => hour.lane);
    for (const lane of [-0.32, 0.32]) strip(lane - 0.012, lane + 0.012, (odd) => (odd ? '#ffe9a8' : null));
    // Far trees first, so that near ones cover them. A tree is dropped once its depth passes 1.5;
    // before that its place stops at 1.3 while its size keeps growing. The side uses the same sum
    // as the bands, so a tree doesn't swap sides when the wrap starts over.
    for (let tree = 7; tree >= 0; tree--) {
      const distance = tree + 1 - wrap(travel * 0.5, 1);
      const depth = 0.36 / (distance + 0.1);
      if (depth > 1.5) continue;
      const spot = road(Math.min(depth, 1.3));
      const side = (tree + Math.floor(travel * 0.5)) % 2 ? 1 : -1;
      at(ctx, spot.x + side * spot.wide * 1.35, spot.y, () => palm(ctx, '#150a33'), 0, depth * 2.4);
    }
    car(ctx, bend, Math.sin(time * 19) * 1.2 + beat(tune, time, ['kick'], 0.1) * 2);

    const kilometres = Math.floor(38 + time * 0.9);
    write(ctx, `km ${kilometres}`, 36, 44, 24, '#ffffff');
    box(ctx, 36, 64, 150, 6, 3, '#ffffff44');
    // The 60 is the clip's length written out again, so it has to change along with the tempo or
    // the number of bars.
    box(ctx, 36, 64, 150 * (time / 60), 6, 3, '#ffffff');
    // Fades the title in from 0.6 to 1.4 seconds and out from 4.4 to 5.2; the product of the two
    // is its opacity.
    const opening = between(time, 0.6, 1.4) * (1 - between(time, 4.4, 5.2));
    if (opening > 0) {
      ctx.globalAlpha = opening;
      write(ctx, 'CARRETERA VIOLETA', 480, 130, 56, '#ffffff', 'center');
      write(ctx, 'un viaje de un minuto', 480, 180, 24, '#ffe3f0', 'center');
      ctx.globalAlpha = 1;
    }
  };
}

export const nightDrive: Clip = {
  name: 'night-drive',
  ...WIDE,
  seconds: Math.round(BAR * 28),
  poster: 8,
  notes: tune,
  scene,
};
