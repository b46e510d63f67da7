/*
 * Paints a made-up person on a square of 400 from a small description of looks. The head sits
 * between two layers of hair, so the hair is split: one part goes before the neck, shirt and face,
 * the other after them. Glasses, headsets and earrings come last, on top of everything. The parts
 * share no variables, but they rely on the same fixed coordinates around the centre line at x 200,
 * so moving the head means changing several functions.
 */
import { at, box, type Ctx, disc, gradient, halo, oval, pick, range, shape, TAU } from '../canvas.ts';

export interface Looks {
  /**
   * The first colour is at the top left, the second at the bottom right.
   */
  backdrop: readonly [string, string];
  skin: string;
  hair: string;
  /**
   * Each cut may add shapes behind the head, in front of it, or both; a new value without a branch
   * of its own gets the plain fringe.
   */
  cut: 'long' | 'curls' | 'short' | 'bun' | 'cap' | 'mohawk' | 'bob' | 'braids' | 'beanie' | 'waves';
  shirt: string;
  /**
   * Always used for the strip on the shirt, and also for caps, beanies, braid ties, ear cups and
   * earrings.
   */
  accent: string;
  /**
   * Holds a single value, so nobody can have both glasses and a beard.
   */
  extra?: 'headset' | 'glasses' | 'headphones' | 'earrings' | 'beard' | 'freckles';
  mood?: 'grin' | 'smile' | 'smirk';
}

/**
 * Cuts that have nothing behind the head, such as short or cap, pass through without drawing.
 */
function hairBehind(ctx: Ctx, { cut, hair }: Looks): void {
  if (cut === 'long') box(ctx, 104, 94, 192, 258, [96, 96, 40, 40], hair);
  if (cut === 'bob') box(ctx, 104, 94, 192, 190, [96, 96, 52, 52], hair);
  if (cut === 'waves') {
    box(ctx, 112, 92, 176, 190, [88, 88, 20, 20], hair);
    for (const [x, y] of [
      [112, 190],
      [104, 236],
      [116, 282],
      [288, 190],
      [296, 236],
      [284, 282],
    ] as const)
      disc(ctx, x, y, 30, hair);
  }
  if (cut === 'braids') {
    // The knots are 38 high but only 30 apart, so they overlap into one braid on each side.
    for (const side of [-1, 1])
      for (let knot = 0; knot < 5; knot++) oval(ctx, 200 + side * 92, 226 + knot * 30, 17, 19, hair);
  }
  if (cut === 'bun') disc(ctx, 200, 76, 40, hair);
  if (cut === 'curls') {
    for (const [x, y, size] of [
      [118, 176, 42],
      [126, 128, 44],
      [164, 96, 44],
      [208, 84, 46],
      [252, 102, 44],
      [280, 140, 42],
      [284, 184, 38],
    ] as const) {
      disc(ctx, x, y, size, hair);
    }
  }
}

function hairInFront(ctx: Ctx, { cut, hair, accent }: Looks): void {
  // The clip keeps the hairline inside the head, so the paths below can overshoot its edge freely.
  // It repeats the head's outline from face, 1.5 larger on each side, and has to follow when that
  // changes.
  ctx.save();
  ctx.beginPath();
  // A little wider than the head, whose soft edge would shine through.
  ctx.roundRect(122.5, 102.5, 155, 181, 77.5);
  ctx.clip();
  ctx.fillStyle = hair;
  ctx.beginPath();
  // The two curves meet at (226, 122), which puts the parting right of the middle.
  if (cut === 'long' || cut === 'waves') {
    ctx.moveTo(110, 90);
    ctx.lineTo(290, 90);
    ctx.lineTo(290, 200);
    ctx.quadraticCurveTo(262, 170, 226, 122);
    ctx.quadraticCurveTo(180, 176, 118, 206);
  } else if (cut === 'bob') {
    ctx.rect(110, 90, 180, 66);
  } else if (cut === 'short') {
    ctx.moveTo(110, 90);
    ctx.lineTo(290, 90);
    ctx.lineTo(284, 178);
    ctx.quadraticCurveTo(266, 138, 214, 146);
    ctx.quadraticCurveTo(150, 152, 130, 178);
    ctx.lineTo(110, 178);
  } else if (cut === 'mohawk') {
    ctx.rect(176, 90, 48, 44);
  } else {
    // Everything around the forehead.
    ctx.moveTo(110, 90);
    ctx.lineTo(290, 90);
    ctx.lineTo(290, 186);
    ctx.lineTo(264, 186);
    ctx.bezierCurveTo(256, 146, 232, 134, 200, 134);
    ctx.bezierCurveTo(168, 134, 144, 146, 136, 186);
    ctx.lineTo(110, 186);
  }
  ctx.fill();
  ctx.restore();

  // The spikes stand above the head and so have to wait until the clip is gone. The distance from
  // 2.5 makes the middle pair the tallest: the tips are at 74.5, 65.5, 56.5 and back again.
  if (cut === 'mohawk')
    range(6, (index) =>
      shape(
        ctx,
        [
          [166 + index * 12, 118],
          [176 + index * 12, 52 + Math.abs(index - 2.5) * 9],
          [190 + index * 12, 118],
        ],
        hair,
      ),
    );
  if (cut === 'short') box(ctx, 127, 88, 146, 54, [52, 58, 24, 24], hair);
  // The cap covers the fringe drawn above. Its brim reaches 108 to the right of the centre but
  // only 88 to the left, as if turned slightly.
  if (cut === 'cap') {
    box(ctx, 118, 84, 164, 72, [80, 80, 8, 8], accent);
    box(ctx, 112, 142, 190, 18, 9, '#00000030');
    box(ctx, 112, 136, 196, 18, 9, accent);
    disc(ctx, 200, 112, 15, '#ffffff');
  }
  if (cut === 'beanie') {
    box(ctx, 116, 76, 168, 84, [84, 84, 4, 4], accent);
    box(ctx, 110, 128, 180, 34, 14, '#ffffff');
    for (let rib = 0; rib < 10; rib++) box(ctx, 120 + rib * 17, 132, 4, 26, 2, '#00000018');
    disc(ctx, 200, 72, 20, '#ffffff');
  }
}

function face(ctx: Ctx, { skin, hair, extra, mood = 'smile' }: Looks): void {
  // The ears come first, and the head covers their inner halves.
  for (const x of [124, 276]) disc(ctx, x, 204, 18, skin);
  box(ctx, 124, 104, 152, 178, 76, skin);
  if (extra === 'beard') {
    // The beard's shape is wider and longer than the head, and the clip cuts it along the jaw.
    ctx.save();
    ctx.beginPath();
    ctx.roundRect(124, 104, 152, 178, 76);
    ctx.clip();
    ctx.fillStyle = hair;
    ctx.beginPath();
    ctx.moveTo(118, 204);
    ctx.quadraticCurveTo(146, 232, 200, 226);
    ctx.quadraticCurveTo(254, 232, 282, 204);
    ctx.lineTo(282, 300);
    ctx.lineTo(118, 300);
    ctx.fill();
    ctx.restore();
  }
  for (const x of [168, 232]) {
    oval(ctx, x, 202, 9, 11, '#241a35');
    disc(ctx, x + 3, 198, 3.2, '#ffffff');
    ctx.strokeStyle = hair;
    ctx.lineWidth = 6;
    ctx.lineCap = 'round';
    ctx.beginPath();
    // Covers about 79 degrees at the top of the circle, which makes an eyebrow in the hair colour.
    ctx.arc(x, 192, 20, -TAU * 0.36, -TAU * 0.14);
    ctx.stroke();
  }
  for (const x of [150, 250]) oval(ctx, x, 226, 14, 9, '#ff6b7a55');
  if (extra === 'freckles')
    for (const [x, y] of [
      [146, 222],
      [155, 228],
      [163, 221],
      [238, 221],
      [246, 228],
      [254, 222],
    ] as const)
      disc(ctx, x, y, 2.2, '#a5583f');
  ctx.strokeStyle = '#00000030';
  ctx.lineWidth = 4;
  ctx.beginPath();
  ctx.arc(200, 216, 7, 0.3, Math.PI - 0.3);
  ctx.stroke();
  if (mood === 'grin') {
    ctx.fillStyle = '#7a2038';
    ctx.beginPath();
    ctx.arc(200, 238, 23, 0, Math.PI);
    ctx.fill();
    // The teeth fit inside the mouth: at their lower edge, 8 down, the half circle is still about
    // 21.6 wide to each side, and they need 20.
    box(ctx, 180, 238, 40, 8, [0, 0, 6, 6], '#ffffff');
  } else {
    // On a beard the mouth line is white, to stand out from the hair colour around it.
    ctx.strokeStyle = extra === 'beard' ? '#ffffff' : '#7a2038';
    ctx.lineWidth = 5;
    ctx.beginPath();
    if (mood === 'smirk') ctx.ellipse(206, 236, 20, 12, -0.25, 0.3, Math.PI - 0.5);
    else ctx.arc(200, 230, 22, 0.45, Math.PI - 0.45);
    ctx.stroke();
  }
}

function extras(ctx: Ctx, { extra, accent }: Looks): void {
  if (extra === 'glasses') {
    ctx.strokeStyle = '#241a35';
    ctx.lineWidth = 6;
    for (const x of [166, 234]) {
      ctx.fillStyle = '#ffffff38';
      ctx.beginPath();
      ctx.roundRect(x - 27, 180, 54, 44, 18);
      ctx.fill();
      ctx.stroke();
    }
    // The bridge spans exactly the space between the lenses, which end at 193 and begin at 207. A
    // new path is needed so that the second lens isn't stroked again.
    ctx.beginPath();
    ctx.moveTo(193, 198);
    ctx.lineTo(207, 198);
    ctx.stroke();
  }
  // A headset is a pair of headphones with a microphone, so both share the band and the cups.
  if (extra === 'headset' || extra === 'headphones') {
    ctx.strokeStyle = '#241a35';
    ctx.lineWidth = 15;
    ctx.beginPath();
    ctx.arc(200, 186, 90, Math.PI + 0.12, TAU - 0.12);
    ctx.stroke();
    for (const x of [92, 276]) {
      box(ctx, x, 168, 32, 68, 15, '#241a35');
      box(ctx, x + 6, 178, 20, 48, 10, accent);
    }
    if (extra === 'headset') {
      // The band's width of 15 would be too thick for the microphone arm; the colour is still the
      // band's.
      ctx.lineWidth = 6;
      ctx.beginPath();
      ctx.moveTo(108, 232);
      ctx.quadraticCurveTo(118, 268, 166, 264);
      ctx.stroke();
      oval(ctx, 170, 264, 13, 8, accent);
    }
  }
  if (extra === 'earrings') for (const x of [120, 280]) disc(ctx, x, 230, 9, accent);
}

/** Somebody who doesn't exist. */
export function portrait(ctx: Ctx, looks: Looks): void {
  const [light, deep] = looks.backdrop;
  ctx.fillStyle = gradient(ctx, 0, 0, 400, 400, [
    [0, light],
    [1, deep],
  ]);
  ctx.fillRect(0, 0, 400, 400);
  halo(ctx, 200, 170, 210, '#ffffff', 0.35);
  for (const [x, y, size] of [
    [48, 70, 13],
    [350, 58, 9],
    [364, 260, 15],
    [36, 250, 8],
  ] as const) {
    // The size also serves as the angle, in radians, so the four squares are turned differently
    // without a further column.
    at(ctx, x, y, () => box(ctx, -size, -size, size * 2, size * 2, size * 0.5, '#ffffff50'), size);
  }
  hairBehind(ctx, looks);
  // The neck runs from 250 to 342, and both ends disappear later under the head and the shirt.
  box(ctx, 168, 250, 64, 92, 26, looks.skin);
  box(ctx, 168, 262, 64, 40, 26, '#0000001c');
  box(ctx, 76, 318, 248, 140, [88, 88, 0, 0], looks.shirt);
  // The lower half of an ellipse in the skin colour cuts a round neckline into the shirt, so it
  // has to follow the shirt.
  ctx.fillStyle = looks.skin;
  ctx.beginPath();
  ctx.ellipse(200, 318, 38, 24, 0, 0, Math.PI);
  ctx.fill();
  box(ctx, 176, 360, 48, 12, 6, looks.accent);
  // The ties wait until the shirt is painted, since it would cover them if they were drawn with
  // the braids.
  if (looks.cut === 'braids') {
    for (const side of [-1, 1]) disc(ctx, 200 + side * 92, 366, 10, pick([looks.accent], 0));
  }
  // This order matters: the fringe has to cover the forehead, and glasses and headbands have to
  // lie over the hair.
  face(ctx, looks);
  hairInFront(ctx, looks);
  extras(ctx, looks);
}
