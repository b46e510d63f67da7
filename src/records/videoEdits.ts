/*
 * What can be done to a video. The editor offers and previews these choices, and the server accepts and renders no others.
 */

/** `color` is the tint that lies over the whole picture. */
export const EDIT_FILTERS = [
  { id: 'none', label: 'Original', color: 'transparent' },
  { id: 'warm', label: 'Cálido', color: 'rgba(255,146,0,0.12)' },
  { id: 'cool', label: 'Frío', color: 'rgba(0,136,255,0.12)' },
  { id: 'violet', label: 'Violeta', color: 'rgba(121,56,255,0.14)' },
  { id: 'cinema', label: 'Cine', color: 'rgba(0,0,0,0.18)' },
] as const;

/** `share` is how much of the picture's free height lies above the text. */
export const TEXT_POSITIONS = [
  { id: 'top', label: 'Arriba', share: 0.18 },
  { id: 'middle', label: 'Centro', share: 0.5 },
  { id: 'bottom', label: 'Abajo', share: 0.8 },
] as const;

export const TEXT_COLORS = ['#FFFFFF', '#FFE164', '#B48AFF', '#000000'] as const;
export const EDIT_SPEEDS = [0.5, 1, 1.5, 2] as const;
export const EDIT_VOLUMES = [0, 0.25, 0.5, 0.75, 1] as const;

export const MAX_EDIT_TEXT = 120;
/** How long a short may last after trimming and speed. Test a length with `isTooLongForShort`. */
export const MAX_SHORT_MS = 180_000;
/** A camera that is told to stop at the limit writes a little more. */
const SHORT_TOLERANCE_MS = 250;
/** How long the app waits for a render. The server gives up earlier, so that its reason still arrives. */
export const RENDER_TIMEOUT_MS = 540_000;

export interface VideoEdits {
  /** Blank means no text. */
  readonly text: string;
  readonly textColor: (typeof TEXT_COLORS)[number];
  readonly textPosition: (typeof TEXT_POSITIONS)[number]['id'];
  readonly filter: (typeof EDIT_FILTERS)[number]['id'];
  readonly speed: (typeof EDIT_SPEEDS)[number];
  readonly originalVolume: (typeof EDIT_VOLUMES)[number];
  readonly musicVolume: (typeof EDIT_VOLUMES)[number];
}

export const DEFAULT_EDITS: VideoEdits = {
  text: '',
  textColor: '#FFFFFF',
  textPosition: 'bottom',
  filter: 'none',
  speed: 1,
  originalVolume: 1,
  musicVolume: 0.5,
};

/** What the server is asked to render. Times are milliseconds from the beginning of the source video. */
export interface EditRecipe extends VideoEdits {
  readonly start: number;
  readonly end: number;
  readonly isShort: boolean;
  /** Silences the source's own sound, not the music. */
  readonly muted: boolean;
  /** May lie outside the window from `start` to `end`. */
  readonly coverTime: number;
}

/** The answer of `renderVideoEdit`: two web addresses, and the new length in milliseconds. */
export interface RenderedVideo {
  readonly video: string;
  readonly thumbnail: string;
  readonly duration: number;
}

export function filterColor(filter: VideoEdits['filter']): string {
  return EDIT_FILTERS.find(({ id }) => id === filter)?.color ?? 'transparent';
}

/** How many milliseconds the kept window lasts at its speed. */
export function editedLength({ start, end, speed }: Pick<EditRecipe, 'start' | 'end' | 'speed'>): number {
  return (end - start) / speed;
}

export function isTooLongForShort(ms: number): boolean {
  return ms > MAX_SHORT_MS + SHORT_TOLERANCE_MS;
}
