/*
 * Paints ten square scenes of 900 by 900 and exports them as pictures whose names come from the
 * keys of a lookup table. A scene starts with a gradient background and then stacks simple forms
 * from back to front, so moving a call changes what hides what. Objects that are tilted or
 * repeated are drawn around their own origin inside a callback, while the helper around it places
 * and turns them. Clips are set between save and restore, because a clip would otherwise cut off
 * whatever is drawn next.
 */
import { at, box, type Ctx, disc, gradient, halo, oval, pick, randomOf, range, shape, TAU, write } from '../canvas.ts';
import type { Picture } from '../clip.ts';

const SIZE = 900;

/**
 * The height sets both the end of the gradient and the end of the painted area; what lies below it
 * stays as it was.
 */
function fill(ctx: Ctx, from: string, to: string, height = SIZE): void {
  ctx.fillStyle = gradient(ctx, 0, 0, 0, height, [
    [0, from],
    [1, to],
  ]);
  ctx.fillRect(0, 0, SIZE, height);
}

/**
 * Draws around the origin, about 236 wide, so the caller has to move and turn the context first.
 * The accent colours only the top button.
 */
function gamepad(ctx: Ctx, body: string, accent: string): void {
  box(ctx, -118, -52, 236, 112, 56, '#00000025');
  // The grips lean outwards at the bottom and come before the body, which hides their upper ends.
  for (const side of [-1, 1]) at(ctx, side * 92, 34, () => box(ctx, -36, -64, 72, 136, 36, body), side * -0.32);
  box(ctx, -118, -64, 236, 108, 54, body);
  box(ctx, -90, -22, 52, 17, 5, '#241a35');
  box(ctx, -72, -40, 17, 52, 5, '#241a35');
  // The four buttons form a diamond around (64, -14), 20 away sideways and 22 up and down.
  for (const [x, y, color] of [
    [64, -36, accent],
    [84, -14, '#ffd34d'],
    [44, -14, '#2de2e6'],
    [64, 8, '#ffffff'],
  ] as const)
    disc(ctx, x, y, 10.5, color);
  for (const x of [-34, 32]) {
    disc(ctx, x, 24, 21, '#241a35');
    disc(ctx, x, 21, 15, '#4b3f66');
  }
}

function desk(ctx: Ctx): void {
  fill(ctx, '#24134f', '#4b1f80');
  halo(ctx, 450, 350, 520, '#a03cff', 0.6);
  for (const [x, color] of [
    [92, '#ff4fa3'],
    [150, '#2de2e6'],
    [760, '#ffd34d'],
  ] as const) {
    box(ctx, x, 90, 44, 150, 8, '#1b0f3d');
    box(ctx, x + 7, 100, 30, 96, 5, color);
  }
  // The shelves start at 236 and cover the feet of the boxes, which end at 240.
  box(ctx, 66, 236, 200, 14, 5, '#7a4a6b');
  box(ctx, 700, 236, 150, 14, 5, '#7a4a6b');
  box(ctx, 194, 208, 596, 346, 26, '#120a2b');
  // The hills reach from x 190 to 800 and down to 540, beyond the screen, which spans 212 to 772
  // and ends at 536. The clip trims them to its rounded corners, and only restore can lift it
  // again.
  ctx.save();
  ctx.beginPath();
  ctx.roundRect(212, 226, 560, 310, 14);
  ctx.clip();
  ctx.fillStyle = gradient(ctx, 0, 226, 0, 536, [
    [0, '#ff9d6b'],
    [0.5, '#ff5d9e'],
    [1, '#5a22c4'],
  ]);
  ctx.fillRect(212, 226, 560, 310);
  disc(ctx, 492, 380, 74, '#fff0b8');
  shape(
    ctx,
    [
      [190, 540],
      [330, 360],
      [450, 540],
    ],
    '#3a1580',
  );
  shape(
    ctx,
    [
      [380, 540],
      [560, 400],
      [800, 540],
    ],
    '#2a0f66',
  );
  write(ctx, 'NIVEL 12', 240, 258, 26, '#ffffff');
  ctx.restore();
  // The stand ends at 612, so the desk top, painted from 606 on, has to come later to hide its
  // foot.
  box(ctx, 442, 552, 100, 60, 4, '#120a2b');
  ctx.fillStyle = '#a9644d';
  ctx.fillRect(0, 640, SIZE, 260);
  ctx.fillStyle = '#c27a5c';
  ctx.fillRect(0, 606, SIZE, 40);
  box(ctx, 230, 690, 380, 116, 20, '#1b1036');
  // Ten keys to a row. Index 23 is column 3 in row 2, which gives x 353, y 766 and hue 241.
  range(30, (index) => {
    const x = 248 + (index % 10) * 35;
    const y = 704 + Math.floor(index / 10) * 31;
    box(ctx, x, y, 29, 25, 6, `hsl(${190 + (index % 10) * 17} 90% 66%)`);
  });
  box(ctx, 660, 700, 66, 100, 33, '#1b1036');
  box(ctx, 690, 716, 6, 24, 3, '#2de2e6');
  box(ctx, 92, 640, 78, 94, 12, '#ffffff');
  ctx.strokeStyle = '#ffffff';
  ctx.lineWidth = 13;
  ctx.beginPath();
  // From a quarter to three quarters of a turn, clockwise, is the left half of the circle: the
  // handle sticks out of the mug's left side.
  ctx.arc(92, 686, 24, TAU * 0.25, TAU * 0.75);
  ctx.stroke();
  box(ctx, 112, 672, 38, 30, 8, '#6d28ff');
}

function concert(ctx: Ctx): void {
  fill(ctx, '#12083a', '#a8246e');
  // A negative turn leans a beam to the right, so the two lamps on the left and the two on the
  // right all point inwards.
  for (const [x, turn, color] of [
    [90, -0.36, '#2de2e6'],
    [290, -0.14, '#ff7ab8'],
    [610, 0.14, '#ffd34d'],
    [810, 0.36, '#2de2e6'],
  ] as const) {
    at(
      ctx,
      x,
      0,
      () =>
        shape(
          ctx,
          [
            [-14, 0],
            [14, 0],
            [130, 720],
            [-130, 720],
          ],
          gradient(ctx, 0, 0, 0, 720, [
            [0, `rgb(from ${color} r g b / 0.7)`],
            [1, `rgb(from ${color} r g b / 0)`],
          ]),
        ),
      turn,
    );
  }
  halo(ctx, 450, 470, 330, '#ffe7a8', 0.75);
  // The stage top at 590 has to be there before the singer, whose legs end at 596 and overlap it.
  box(ctx, 130, 590, 640, 60, 10, '#1d0d44');
  // The singer, with a guitar.
  at(ctx, 450, 470, () => {
    disc(ctx, 0, -116, 38, '#160732');
    box(ctx, -44, -78, 88, 128, 36, '#160732');
    box(ctx, -36, 30, 30, 96, 12, '#160732');
    box(ctx, 8, 30, 30, 96, 12, '#160732');
    // Nested in the singer's space, so the guitar moves along with the figure. The negative turn
    // lifts the neck on the right.
    at(
      ctx,
      0,
      0,
      () => {
        oval(ctx, -26, 0, 46, 36, '#ff4f79');
        box(ctx, 10, -8, 130, 15, 5, '#ffb35c');
        disc(ctx, -26, 0, 11, '#3a0a24');
      },
      -0.42,
    );
    // The stand ends 128 below the singer's centre, at 598, and so just meets the stage.
    box(ctx, 56, -128, 7, 256, 3, '#160732');
    oval(ctx, 40, -118, 15, 11, '#160732', 0.4);
  });
  // One generator serves the three rows, so a change in the first row also shifts the people in
  // the rows after it.
  const random = randomOf(9);
  for (const [row, color] of [
    [660, '#3a0f5c'],
    [730, '#250a42'],
    [810, '#12052a'],
  ] as const) {
    for (let x = -30; x < 940; x += 74) {
      // Kept in a variable because head, body and arm must share the same random offset.
      const spot = x + random() * 30;
      const y = row + random() * 26;
      disc(ctx, spot, y, 33, color);
      box(ctx, spot - 42, y + 24, 84, 240, 40, color);
      if (random() > 0.5)
        at(ctx, spot + 26, y + 40, () => box(ctx, -10, -130, 20, 136, 10, color), (random() - 0.5) * 0.6);
    }
  }
}

function gameNight(ctx: Ctx): void {
  fill(ctx, '#ffcf6b', '#ff9a5c');
  // Ten cells of 90 fill the picture. Cells with an odd sum of row and column get a translucent
  // white, which makes a checkerboard of the gradient.
  for (let row = 0; row < 10; row++)
    for (let column = 0; column < 10; column++)
      if ((row + column) % 2) {
        ctx.fillStyle = '#ffffff26';
        ctx.fillRect(column * 90, row * 90, 90, 90);
      }
  at(ctx, 450, 440, () => {
    disc(ctx, 8, 14, 236, '#00000022');
    disc(ctx, 0, 0, 236, '#fff6e6');
    disc(ctx, 0, 0, 208, '#d98a3d');
    disc(ctx, 0, 0, 186, '#ffd25e');
    const random = randomOf(2);
    range(15, (index) => {
      // Each topping is 57.6 degrees further round than the last, 2.4 turns over the 15, so
      // neighbours in the list land far apart. Only the distance from the centre is random, from
      // 44 to just under 162.
      const turn = (index / 15) * TAU * 2.4;
      const reach = 44 + random() * 118;
      const [x, y] = [Math.cos(turn) * reach, Math.sin(turn) * reach];
      // Every third topping, starting with the first, is a small green oval; the others are red
      // discs with a highlight.
      if (index % 3) {
        disc(ctx, x, y, 25, '#c93a3a');
        disc(ctx, x - 5, y - 6, 7, '#e86a5c');
      } else oval(ctx, x, y, 17, 9, '#3fae6a', turn);
    });
    ctx.strokeStyle = '#fff6e6';
    ctx.lineWidth = 7;
    // Each cut runs through the centre to the opposite point, so steps of 45 degrees over half a
    // circle give eight slices. Over a full circle the cuts would fall on each other in pairs.
    for (let cut = 0; cut < 4; cut++) {
      ctx.beginPath();
      ctx.moveTo(Math.cos((cut / 4) * Math.PI + 0.3) * 206, Math.sin((cut / 4) * Math.PI + 0.3) * 206);
      ctx.lineTo(-Math.cos((cut / 4) * Math.PI + 0.3) * 206, -Math.sin((cut / 4) * Math.PI + 0.3) * 206);
      ctx.stroke();
    }
  });
  // Turns of about 2.5 radians, or 143 degrees, leave the two lower gamepads nearly upside down.
  for (const [x, y, turn, body, accent] of [
    [168, 160, -0.6, '#6d28ff', '#ff7ab8'],
    [738, 168, 0.55, '#ffffff', '#ff4f5e'],
    [160, 744, -2.5, '#2c9c8a', '#ff7ab8'],
    [744, 742, 2.5, '#ff5d8f', '#6d28ff'],
  ] as const) {
    at(ctx, x, y, () => gamepad(ctx, body, accent), turn);
  }
}

function handheld(ctx: Ctx): void {
  fill(ctx, '#9ff0dc', '#3cc7c0');
  // The corners are about 636 from the centre, so rays of 760 reach past them. A ray is about 10.5
  // degrees wide and the next begins 22.5 degrees on, which leaves gaps of background.
  for (let ray = 0; ray < 16; ray++)
    at(
      ctx,
      450,
      450,
      () =>
        shape(
          ctx,
          [
            [0, 0],
            [760, -70],
            [760, 70],
          ],
          '#ffffff1f',
        ),
      (ray / 16) * TAU,
    );
  at(
    ctx,
    450,
    450,
    () => {
      disc(ctx, 14, 22, 330, '#00000022');
      // The wheels come before the round body, which then hides their inner halves.
      for (const [side, color] of [
        [-1, '#ffd34d'],
        [1, '#2de2e6'],
      ] as const) {
        disc(ctx, side * 318, 0, 62, '#d9587c');
        disc(ctx, side * 318, -6, 56, color);
        for (let notch = 0; notch < 12; notch++)
          at(ctx, side * 318, -6, () => box(ctx, -4, -52, 8, 16, 4, '#3b245760'), (notch / 12) * TAU);
      }
      // The darker disc lies 8 lower than the pink one, and the rim that stays visible looks like
      // the thickness of the case.
      disc(ctx, 0, 8, 318, '#d9587c');
      disc(ctx, 0, 0, 314, '#ff86a6');
      box(ctx, -196, -216, 392, 330, 52, '#3b2457');
      box(ctx, -164, -184, 328, 266, 26, '#c9f2a0');
      // Nine letters to a row, at 22 each, span 198; starting at -99 centres the heart, so rows
      // have to keep that length.
      const heart = [
        '.kk...kk.',
        'kwkk.kkkk',
        'kwkkkkkkk',
        'kkkkkkkkk',
        '.kkkkkkk.',
        '..kkkkk..',
        '...kkk...',
        '....k....',
      ];
      heart.forEach((row, y) => {
        [...row].forEach((letter, x) => {
          // Dots leave the screen colour, k is dark, and whatever else appears becomes the light
          // highlight.
          if (letter !== '.') box(ctx, -99 + x * 22, -142 + y * 22, 22, 22, 0, letter === 'k' ? '#2c6b4f' : '#eaffd0');
        });
      });
      for (const [x, color] of [
        [-96, '#6d28ff'],
        [0, '#ffffff'],
        [96, '#6d28ff'],
      ] as const) {
        box(ctx, x - 36, 164, 72, 50, 25, '#d9587c');
        box(ctx, x - 36, 156, 72, 50, 25, color);
      }
    },
    -0.12,
  );
}

function guitar(ctx: Ctx): void {
  fill(ctx, '#ffe3c2', '#ffc39a');
  ctx.fillStyle = '#b8694a';
  ctx.fillRect(0, 742, SIZE, 158);
  ctx.fillStyle = '#9c543b';
  for (let board = 0; board < 6; board++) ctx.fillRect(board * 170 - 40, 742, 4, 158);
  box(ctx, 90, 96, 214, 274, 8, '#ffffff');
  box(ctx, 106, 112, 182, 242, 4, '#6d28ff');
  disc(ctx, 197, 212, 56, '#ffd34d');
  shape(
    ctx,
    [
      [106, 354],
      [197, 236],
      [288, 354],
    ],
    '#ff5d9e',
  );
  // The guitar stands around its body and tilts to the right. The top of its head, 520 up, lands
  // near (583, 47), still inside the picture.
  at(
    ctx,
    500,
    560,
    () => {
      ctx.fillStyle = '#00000018';
      ctx.beginPath();
      ctx.ellipse(30, 226, 190, 20, 0, 0, TAU);
      ctx.fill();
      ctx.fillStyle = '#c9562f';
      // The two dark ellipses are 14 larger in each radius than the light ones painted over them,
      // which leaves an even rim.
      for (const [x, y, rx, ry] of [
        [0, 100, 136, 118],
        [0, -44, 104, 92],
      ] as const) {
        ctx.beginPath();
        ctx.ellipse(x, y, rx, ry, 0, 0, TAU);
        ctx.fill();
      }
      oval(ctx, 0, 100, 122, 104, '#ffab5c');
      oval(ctx, 0, -44, 90, 78, '#ffab5c');
      // Joins the two halves at the waist and covers the pieces of rim that would cross the body
      // there.
      box(ctx, -70, -30, 140, 110, 30, '#ffab5c');
      disc(ctx, 0, 18, 46, '#7a3420');
      disc(ctx, 0, 18, 38, '#2a1420');
      box(ctx, -52, 120, 104, 20, 8, '#7a3420');
      box(ctx, -21, -430, 42, 440, 8, '#7a3420');
      for (let fret = 0; fret < 11; fret++) box(ctx, -21, -400 + fret * 32, 42, 4, 0, '#e8c9a0');
      box(ctx, -34, -520, 68, 100, 14, '#5a2418');
      for (const side of [-1, 1])
        for (let peg = 0; peg < 3; peg++) box(ctx, side * 42 - 9, -508 + peg * 30, 18, 14, 6, '#f4e5d2');
      ctx.fillStyle = '#fff6e6';
      // The strings come last, over the neck and the sound hole. They run from -430 to 130, which
      // is inside the bridge at 120 to 140.
      for (let string = 0; string < 6; string++) ctx.fillRect(-16 + string * 6.2, -430, 1.8, 560);
    },
    0.16,
  );
  box(ctx, 690, 600, 170, 170, 22, '#2b2140');
  box(ctx, 706, 640, 138, 114, 14, '#4a3b66');
  // Five knobs share three colours, so this relies on pick starting again after the last one.
  range(5, (index) => disc(ctx, 722 + index * 27, 620, 7, pick(['#ff5d8f', '#ffd34d', '#2de2e6'], index)));
}

function catKeys(ctx: Ctx): void {
  fill(ctx, '#c9b8ff', '#8f6bff');
  halo(ctx, 700, 130, 330, '#fff3c4', 0.7);
  // The keyboard has to be finished before the cat, which lies across it.
  box(ctx, 80, 520, 740, 214, 28, '#241a45');
  range(14, (index) => {
    box(ctx, 102 + index * 50, 580, 46, 132, 7, '#ffffff');
  });
  // Black key i sits over the gap after white key i. Leaving out gaps 2, 6 and 9 gives the groups
  // of two and three that a piano has when the first white key is a C.
  range(13, (index) => {
    if (![2, 6, 9].includes(index)) box(ctx, 134 + index * 50, 580, 30, 78, 5, '#241a45');
  });
  for (let knob = 0; knob < 6; knob++)
    disc(ctx, 130 + knob * 44, 550, 12, pick(['#ff7ab8', '#ffd34d', '#2de2e6'], knob));
  ctx.strokeStyle = '#ff9a4d';
  ctx.lineWidth = 44;
  ctx.lineCap = 'round';
  ctx.beginPath();
  // The tail goes under the body, so its inner end is hidden by the oval that follows.
  ctx.arc(640, 560, 110, -0.5, 1.5);
  ctx.stroke();
  oval(ctx, 470, 520, 236, 122, '#ff9a4d');
  for (const x of [420, 490, 560, 630]) at(ctx, x, 440, () => box(ctx, -9, -24, 18, 68, 9, '#d96a28'), 0.12);
  // The ears are drawn first and the head then covers their lower corners.
  at(
    ctx,
    262,
    500,
    () => {
      shape(
        ctx,
        [
          [-84, -54],
          [-78, -134],
          [-18, -88],
        ],
        '#ff9a4d',
      );
      shape(
        ctx,
        [
          [84, -54],
          [78, -134],
          [18, -88],
        ],
        '#ff9a4d',
      );
      shape(
        ctx,
        [
          [-70, -66],
          [-68, -110],
          [-36, -86],
        ],
        '#ffc7a0',
      );
      shape(
        ctx,
        [
          [70, -66],
          [68, -110],
          [36, -86],
        ],
        '#ffc7a0',
      );
      oval(ctx, 0, 0, 104, 88, '#ff9a4d');
      oval(ctx, 0, 30, 52, 38, '#fff0de');
      ctx.strokeStyle = '#3a2030';
      ctx.lineWidth = 7;
      for (const x of [-42, 42]) {
        ctx.beginPath();
        // Angles from 0.2 to just under half a turn follow the bottom of the circle, so the eyes
        // are drawn closed.
        ctx.arc(x, -10, 17, 0.2, Math.PI - 0.2);
        ctx.stroke();
      }
      shape(
        ctx,
        [
          [-10, 14],
          [10, 14],
          [0, 26],
        ],
        '#ff6b7a',
      );
      ctx.lineWidth = 4;
      for (const side of [-1, 1])
        for (const y of [22, 36]) {
          ctx.beginPath();
          ctx.moveTo(side * 48, y);
          // The offset from 28 spreads the whiskers: the one at 22 rises to 14.8 and the one at 36
          // falls to 45.6.
          ctx.lineTo(side * 116, y + (y - 28) * 1.2);
          ctx.stroke();
        }
    },
    -0.08,
  );
  for (const [x, y] of [
    [340, 590],
    [196, 592],
  ] as const)
    oval(ctx, x, y, 50, 26, '#ffb578');
  for (const [x, y, size] of [
    [350, 300, 44],
    [418, 226, 60],
    [500, 140, 78],
  ] as const)
    write(ctx, 'z', x, y, size, '#ffffff', 'center');
}

function rooftop(ctx: Ctx): void {
  fill(ctx, '#3d2a8c', '#ff9d6b', 640);
  disc(ctx, 600, 430, 104, '#ffe9a8');
  halo(ctx, 600, 430, 300, '#ffe9a8', 0.5);
  const random = randomOf(6);
  // The nearer row of towers has the lower base and is drawn second. Each tower takes one random
  // number for its height and one per window, so a height also decides which numbers the later
  // towers get.
  for (const [base, color, light] of [
    [640, '#7a3f8f', '#ffb98a'],
    [700, '#4a2470', '#ffd98a'],
  ] as const) {
    for (let x = -10; x < SIZE; x += 92) {
      const tall = 110 + random() * 220;
      ctx.fillStyle = color;
      // The extra 80 carries the walls below the base line, where the dark ground at 700 covers
      // their ends.
      ctx.fillRect(x, base - tall, 84, tall + 80);
      ctx.fillStyle = light;
      for (let y = base - tall + 18; y < base - 10; y += 34)
        for (const column of [14, 38, 62]) if (random() > 0.55) ctx.fillRect(x + column, y, 11, 16);
    }
  }
  ctx.fillStyle = '#21103d';
  ctx.fillRect(0, 700, SIZE, 200);
  ctx.strokeStyle = '#21103d';
  ctx.lineWidth = 5;
  ctx.beginPath();
  ctx.moveTo(0, 150);
  ctx.quadraticCurveTo(450, 330, 900, 120);
  ctx.stroke();
  range(13, (index) => {
    const part = (index + 0.5) / 13;
    // The same quadratic curve as the cord above, worked out by hand; the two must be changed
    // together. The control point lies halfway across, so x is simply 900 times part. For the
    // middle lamp part is 0.5, which gives y 232.5 on the cord, and the lamp hangs 18 lower.
    const y = 150 * (1 - part) ** 2 + 2 * 330 * part * (1 - part) + 120 * part ** 2;
    halo(ctx, part * 900, y + 18, 46, '#fff0b8', 0.8);
    disc(ctx, part * 900, y + 18, 11, '#fff6d6');
  });
  const friends = [
    [270, 150, '#ff5d8f', true],
    [410, 134, '#2de2e6', false],
    [545, 156, '#ffd34d', false],
  ] as const;
  // The height only moves a friend up; the gap of 26 between the centre of the head and the
  // shoulders stays the same.
  for (const [x, tall, color, headphones] of friends) {
    box(ctx, x - 56, 762 - tall, 112, 170, [54, 54, 10, 10], color);
    disc(ctx, x, 736 - tall, 41, '#2b1636');
    if (headphones) {
      ctx.strokeStyle = '#ffffff';
      ctx.lineWidth = 9;
      ctx.beginPath();
      ctx.arc(x, 736 - tall, 46, Math.PI, TAU);
      ctx.stroke();
      for (const side of [-1, 1]) box(ctx, x + side * 46 - 10, 724 - tall, 20, 34, 9, '#ffffff');
    }
  }
  // Painted after the friends to hide the lower ends of their bodies, which reach down to between
  // 776 and 798.
  ctx.fillStyle = '#21103d';
  ctx.fillRect(0, 744, SIZE, 156);
  box(ctx, 0, 740, SIZE, 26, 4, '#4a2a70');
}

function records(ctx: Ctx): void {
  fill(ctx, '#ffe9d6', '#ffd2c2');
  const covers = [
    ['#6d28ff', '#ff7ab8'],
    ['#ff8a3d', '#fff0b8'],
    ['#1b9aa8', '#ffd34d'],
    ['#241a45', '#2de2e6'],
    ['#ff5d5d', '#ffffff'],
    ['#3fae80', '#ffe9a8'],
    ['#ffd34d', '#6d28ff'],
    ['#f2589f', '#241a45'],
    ['#4d7cff', '#ffffff'],
  ] as const;
  covers.forEach(([back, front], index) => {
    const x = 50 + (index % 3) * 276;
    const y = 50 + Math.floor(index / 3) * 276;
    // The origin is slightly off the centre of the sleeve, which is at (-6, -6); the motifs below
    // use that point. Odd sleeves tilt one way and even ones the other.
    at(
      ctx,
      x + 124,
      y + 124,
      () => {
        // The record goes under the sleeve and sticks out by 40: its edge is at 152, the sleeve's
        // at 112.
        disc(ctx, 44, 4, 108, '#17131f');
        disc(ctx, 44, 4, 34, front);
        box(ctx, -118, -118, 236, 240, 8, '#00000020');
        box(ctx, -124, -124, 236, 236, 6, back);
        // The motif depends on the same remainder as the column, so each column has its own. Rings
        // go from large to small, or the big ones would cover the rest; the largest has the
        // sleeve's own colour and doesn't show.
        if (index % 3 === 0) for (let ring = 4; ring > 0; ring--) disc(ctx, -6, -6, ring * 22, ring % 2 ? front : back);
        // Height and top edge use the same sine, so the bars share a bottom at 84. For index 1 and
        // bar 0 the sine gives 117.8: the top is at -45.8 and the height 129.8. The added 12 keeps
        // a bar visible when the sine is near zero.
        if (index % 3 === 1)
          for (let bar = 0; bar < 6; bar++)
            box(
              ctx,
              -96 + bar * 32,
              72 - Math.abs(Math.sin(bar * 1.7 + index)) * 140,
              20,
              Math.abs(Math.sin(bar * 1.7 + index)) * 140 + 12,
              10,
              front,
            );
        if (index % 3 === 2) {
          shape(
            ctx,
            [
              [-100, 84],
              [-6, -92],
              [88, 84],
            ],
            front,
          );
          disc(ctx, -6, 30, 30, back);
        }
      },
      (index % 2 ? 1 : -1) * 0.045,
    );
  });
}

function synth(ctx: Ctx): void {
  fill(ctx, '#18123a', '#3a1f80');
  halo(ctx, 450, 260, 480, '#ff4fa3', 0.5);
  at(
    ctx,
    450,
    470,
    () => {
      box(ctx, -390, -250, 780, 540, 34, '#0d0a22');
      box(ctx, -390, -262, 780, 540, 34, '#f7ead6');
      box(ctx, -350, -224, 260, 130, 14, '#1b2b1f');
      ctx.strokeStyle = '#8dff9a';
      ctx.lineWidth = 6;
      ctx.beginPath();
      // The second sine is zero at both ends of the 220, so the wave swells from the middle line
      // and returns to it, never more than 40 away.
      for (let x = 0; x <= 220; x += 4)
        ctx.lineTo(-330 + x, -160 + Math.sin(x / 17) * 40 * Math.sin((x / 220) * Math.PI));
      ctx.stroke();
      // Two rows of five knobs. Index 7 is column 2 in row 1, at x 132 and y -106. The pointer
      // turns 0.9 further with each knob.
      range(10, (index) => {
        const x = -40 + (index % 5) * 86;
        const y = -190 + Math.floor(index / 5) * 84;
        disc(ctx, x, y + 5, 30, '#cbb79a');
        disc(ctx, x, y, 30, pick(['#ff5d5d', '#ff9d3c', '#ffd34d', '#2c9c8a', '#6d28ff'], index));
        at(ctx, x, y, () => box(ctx, -3, -28, 6, 24, 3, '#ffffff'), index * 0.9 - 2);
      });
      range(16, (index) => {
        const lit = [0, 3, 6, 8, 11, 14].includes(index);
        box(ctx, -350 + index * 44, -62, 36, 36, 9, lit ? '#ff5d8f' : '#dcc9ac');
        // The glow is centred on its pad: 18, half the pad's size, is added to both coordinates.
        if (lit) halo(ctx, -332 + index * 44, -44, 44, '#ff5d8f', 0.4);
      });
      range(14, (index) => box(ctx, -350 + index * 50.4, 4, 46, 240, 8, '#ffffff'));
      // Leaves out the same gaps as a piano does. The step of 50.4 has to match the white keys
      // above, or the black ones would drift off the gaps.
      range(13, (index) => {
        if (![2, 6, 9].includes(index)) box(ctx, -318 + index * 50.4, 4, 30, 140, 6, '#241a35');
      });
    },
    -0.05,
  );
  // One curve shape in three places, drawn over the synthesizer. The second runs from x 800 to 990
  // and so leaves the picture on the right.
  for (const [x, y, color] of [
    [110, 120, '#2de2e6'],
    [800, 820, '#ff7ab8'],
    [120, 820, '#ffd34d'],
  ] as const) {
    ctx.strokeStyle = color;
    ctx.lineWidth = 11;
    ctx.beginPath();
    ctx.moveTo(x, y);
    ctx.bezierCurveTo(x + 60, y - 110, x + 120, y + 90, x + 190, y - 30);
    ctx.stroke();
  }
}

function court(ctx: Ctx): void {
  fill(ctx, '#2c9c8a', '#1f7f78');
  ctx.strokeStyle = '#eafff3';
  ctx.lineWidth = 12;
  // Starting at -20 puts the upper line of both rectangles outside the picture, so the court seems
  // to go on.
  ctx.strokeRect(60, -20, 780, 700);
  ctx.strokeRect(270, -20, 360, 330);
  ctx.beginPath();
  ctx.arc(450, 310, 120, 0, Math.PI);
  // Without this move, the path would draw a line from the end of the arc to the corner.
  ctx.moveTo(60, 680);
  ctx.lineTo(840, 680);
  ctx.stroke();
  ctx.beginPath();
  ctx.arc(450, 680, 130, Math.PI, TAU);
  ctx.stroke();
  box(ctx, 270, -20, 360, 330, 0, '#ff7a5955');
  at(
    ctx,
    560,
    560,
    () => {
      oval(ctx, 26, 88, 112, 24, '#00000030');
      // The gradient is given in the ball's own coordinates, so its light side turns with the
      // ball.
      disc(
        ctx,
        0,
        0,
        104,
        gradient(ctx, -80, -90, 80, 100, [
          [0, '#ffb35c'],
          [1, '#e8682c'],
        ]),
      );
      // The seams run to 110 and the side circles far beyond the ball's radius of 104; the clip
      // keeps the parts inside.
      ctx.save();
      ctx.beginPath();
      ctx.arc(0, 0, 104, 0, TAU);
      ctx.clip();
      ctx.strokeStyle = '#5a2418';
      ctx.lineWidth = 7;
      ctx.beginPath();
      ctx.moveTo(-110, 0);
      ctx.lineTo(110, 0);
      ctx.moveTo(0, -110);
      ctx.lineTo(0, 110);
      ctx.stroke();
      for (const side of [-1, 1]) {
        ctx.beginPath();
        // Each circle comes within 34 of the centre, and the clip leaves only its curved inner
        // part.
        ctx.arc(side * 118, 0, 84, 0, TAU);
        ctx.stroke();
      }
      ctx.restore();
    },
    0.5,
  );
  for (const [x, turn] of [
    [210, -0.3],
    [330, 0.12],
  ] as const) {
    at(
      ctx,
      x,
      540,
      () => {
        box(ctx, -38, -92, 88, 200, 42, '#00000025');
        box(ctx, -46, -100, 88, 200, 42, '#ffffff');
        box(ctx, -34, -84, 64, 74, 30, '#6d28ff');
        box(ctx, -26, 20, 48, 62, 22, '#2b1636');
        for (let lace = 0; lace < 4; lace++) box(ctx, -22, -6 + lace * 14, 40, 6, 3, '#ff7ab8');
      },
      turn,
    );
  }
}

/**
 * The keys become the picture names and their order becomes the order of the export. Renaming a
 * key therefore renames the picture.
 */
const DRAWN: Readonly<Record<string, (ctx: Ctx) => void>> = {
  desk,
  concert,
  'game-night': gameNight,
  handheld,
  guitar,
  'cat-keys': catKeys,
  rooftop,
  records,
  synth,
  court,
};

export const PHOTOS: readonly Picture[] = Object.entries(DRAWN).map(([name, draw]) => ({
  name: `photo-${name}`,
  width: SIZE,
  height: SIZE,
  draw,
}));
