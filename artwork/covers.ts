/*
 * Makes still cover pictures from the clips: one moment, enlarged around a chosen point, with a
 * few words on coloured labels. Each entry of `COVERS` finds its clip through its name, and
 * `pictureOf` joins the two into a `Picture` that draws the clip first and the words over it. The
 * pictures are put together when the module loads, but nothing is painted until `draw` is called.
 */
import { at, box, type Ctx, FONT } from './canvas.ts';
import type { Clip, Picture } from './clip.ts';
import { CLIPS } from './clips.ts';

/** A second picture for a clip, as its author would make it: a close-up with a few big words. */
interface Cover {
  /**
   * Must be a clip's name, a hyphen and an ending without hyphens, since `clipOf` cuts at the last
   * hyphen.
   */
  readonly name: string;
  /**
   * The moment of the clip to show, in seconds.
   */
  readonly time: number;
  /** The point of the clip that moves to the middle, and how much larger it gets. */
  readonly close: readonly [x: number, y: number, zoom: number];
  /**
   * One label per entry, from top to bottom. Text is not wrapped or shrunk, so long words need
   * checking against the clip's width.
   */
  readonly words: readonly string[];
  /**
   * Fills the first, third and further odd labels; those between are white.
   */
  readonly color: string;
  /** How far down the words begin; without it they end at the bottom. */
  readonly down?: number;
}

/**
 * Some words depend on what the clip shows at that time. 'PISO 13' needs a `tower` time from 9.75
 * up to 10.5, as 13 floors of 0.75 s have landed by then, so a change to the clip's pace means
 * choosing the time again.
 */
const COVERS: readonly Cover[] = [
  { name: 'circuit-2', time: 9.6, close: [520, 410, 1.8], words: ['ÚLTIMA', 'CURVA'], color: '#ff3d6e', down: 46 },
  { name: 'code-2', time: 6.2, close: [480, 270, 1.12], words: ['TU PRIMER', 'JUEGO'], color: '#ffb800' },
  { name: 'drum-pads-2', time: 5.1, close: [270, 400, 1.25], words: ['LO-FI', 'EN 1 MINUTO'], color: '#12b5a6' },
  { name: 'keepy-uppy-2', time: 7.4, close: [270, 700, 1.55], words: ['¿TÚ', 'CUÁNTOS?'], color: '#ff6a2b', down: 46 },
  {
    name: 'lanterns-2',
    time: 9.5,
    close: [260, 560, 1.4],
    words: ['CUMBIA', 'A LA ORILLA'],
    color: '#e0457b',
    down: 46,
  },
  { name: 'marble-run-2', time: 8.1, close: [300, 430, 1.7], words: ['SONIDO ON'], color: '#6d28ff' },
  { name: 'neon-runner-2', time: 8.6, close: [220, 620, 1.5], words: ['SIN MANOS'], color: '#ff2d78', down: 46 },
  { name: 'night-drive-2', time: 40, close: [480, 380, 1.35], words: ['60 s', 'DE CALMA'], color: '#6d28ff', down: 46 },
  {
    name: 'night-drive-3',
    time: 55,
    close: [520, 330, 1.15],
    words: ['CARRETERA', 'AL ALBA'],
    color: '#ff7a3d',
    down: 46,
  },
  { name: 'piano-2', time: 12.1, close: [560, 330, 1.7], words: ['FÁCIL'], color: '#12a5b8', down: 46 },
  {
    name: 'piano-3',
    time: 15.4,
    close: [380, 380, 1.4],
    words: ['SOLO CON LA', 'MANO IZQUIERDA'],
    color: '#d83f8e',
    down: 46,
  },
  {
    name: 'planets-2',
    time: 11.2,
    close: [520, 280, 1.8],
    words: ['¿Y SI VIVES', 'EN MARTE?'],
    color: '#e2552b',
    down: 46,
  },
  { name: 'platformer-2', time: 8.4, close: [330, 330, 1.9], words: ['MONEDA', 'SECRETA'], color: '#ff9500', down: 46 },
  { name: 'platformer-3', time: 12.2, close: [420, 330, 1.5], words: ['100 %'], color: '#20a464', down: 46 },
  { name: 'pulse-2', time: 7.2, close: [270, 480, 1.72], words: ['SUBE EL', 'VOLUMEN'], color: '#ff3d6e' },
  { name: 'record-player-2', time: 11, close: [660, 300, 1.75], words: ['LADO B'], color: '#6d28ff' },
  { name: 'record-player-3', time: 2.4, close: [300, 230, 1.6], words: ['LLUVIA', 'Y VINILO'], color: '#3b6fe0' },
  {
    name: 'star-pilot-2',
    time: 8.3,
    close: [330, 700, 1.25],
    words: ['NIVEL 7', 'SIN DAÑO'],
    color: '#ff3d6e',
    down: 400,
  },
  { name: 'tactics-2', time: 8.8, close: [620, 290, 1.6], words: ['EL PASE', 'CLAVE'], color: '#6d28ff' },
  { name: 'tower-2', time: 10.4, close: [270, 640, 1.36], words: ['PISO 13'], color: '#ff3d6e', down: 46 },

  // The channels of other video sites.
  { name: 'circuit-3', time: 4.2, close: [480, 270, 1.3], words: ['POR FUERA'], color: '#1565d8' },
  { name: 'circuit-4', time: 12, close: [420, 300, 1.15], words: ['GRAN PREMIO', 'DEL LAGO'], color: '#d92340' },
  { name: 'code-3', time: 11, close: [640, 270, 1.25], words: ['GRAVEDAD', 'EN 3 LÍNEAS'], color: '#12a5b8' },
  { name: 'night-drive-4', time: 18, close: [480, 400, 1.6], words: ['SIN FRENOS'], color: '#ff2d78', down: 80 },
  { name: 'piano-4', time: 6.5, close: [480, 300, 1.25], words: ['LUNA', 'PRESTADA'], color: '#3b6fe0', down: 80 },
  { name: 'piano-5', time: 9.3, close: [420, 400, 1.9], words: ['4 ACORDES'], color: '#ff9500', down: 80 },
  { name: 'planets-3', time: 5, close: [480, 280, 2.3], words: ['88 DÍAS'], color: '#6d28ff' },
  { name: 'platformer-4', time: 5.2, close: [360, 300, 1.4], words: ['NIVEL', 'IMPOSIBLE'], color: '#d92340' },
  { name: 'platformer-5', time: 10.3, close: [340, 320, 2.2], words: ['1 DE VIDA'], color: '#6d28ff' },
  { name: 'record-player-4', time: 7, close: [600, 290, 1.3], words: ['BACHATA', '3 A. M.'], color: '#e0457b' },
  { name: 'tactics-3', time: 4.5, close: [520, 270, 1.3], words: ['LÍNEA DE 5'], color: '#ff6a2b' },
];

function clipOf(cover: Cover): Clip {
  // Cutting at the last hyphen keeps those inside the clip's name: 'record-player-3' gives
  // 'record-player'.
  const clip = CLIPS.find(({ name }) => name === cover.name.slice(0, cover.name.lastIndexOf('-')));
  if (!clip) throw new Error(`${cover.name} belongs to no clip.`);
  return clip;
}

/**
 * Runs after the clip is drawn and outside its zoom, so sizes here are in pixels of the finished
 * picture.
 */
function writeWords(ctx: Ctx, { words, color, down }: Cover, { width, height }: Clip): void {
  const size = width > height ? 78 : 62;
  // Row height, of which 8 pixels stay free as the gap between labels. At size 78 a row takes
  // about 103 pixels.
  const line = size * 1.32;
  at(
    ctx,
    38,
    down ?? height - 46 - line * words.length,
    () => {
      // The font must be set before `measureText`, because the label's width follows from it.
      ctx.font = `bold ${size}px ${FONT}`;
      ctx.textAlign = 'left';
      ctx.textBaseline = 'middle';
      words.forEach((word, row) => {
        // The padding of 0.6 times the size is split evenly: the text starts 0.3 times the size
        // from the left.
        const wide = ctx.measureText(word).width + size * 0.6;
        box(ctx, 5, row * line + 7, wide, line - 8, 14, '#00000059');
        box(ctx, 0, row * line, wide, line - 8, 14, row % 2 ? '#ffffff' : color);
        ctx.fillStyle = row % 2 ? '#1a1033' : '#ffffff';
        ctx.fillText(word, size * 0.3, row * line + (line - 8) / 2 + 3);
      });
    },
    -0.035,
  );
}

function pictureOf(cover: Cover): Picture {
  const clip = clipOf(cover);
  const { width, height } = clip;
  // The chosen point goes to the middle as far as the edges allow. With a width of 960, x 620 and
  // zoom 1.6, `left` is 480 - 992 = -512, within the limits of -576 and 0. An x of 100 would give
  // 320 and is held at 0. This needs a zoom of at least 1; a smaller one leaves part of the
  // picture bare.
  const [x, y, zoom] = cover.close;
  // The clip must go on filling the picture up to its edges.
  const left = Math.min(0, Math.max(width - width * zoom, width / 2 - x * zoom));
  const top = Math.min(0, Math.max(height - height * zoom, height / 2 - y * zoom));
  return {
    name: cover.name,
    width,
    height,
    draw(ctx) {
      // The scene is built anew for each drawing and shown at the cover's fixed time.
      at(ctx, left, top, () => clip.scene()(ctx, cover.time), 0, zoom);
      writeWords(ctx, cover, clip);
    },
  };
}

/**
 * A cover whose name matches no clip throws here, while the module is loading.
 */
export const COVER_PICTURES: readonly Picture[] = COVERS.map(pictureOf);
