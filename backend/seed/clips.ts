/** The clips that come with the backend. Upright ones are shorts. */
export const CLIPS = {
  circuit: { seconds: 14, upright: false },
  code: { seconds: 13, upright: false },
  'drum-pads': { seconds: 10, upright: true },
  'keepy-uppy': { seconds: 9, upright: true },
  lanterns: { seconds: 11, upright: true },
  'marble-run': { seconds: 11, upright: true },
  'neon-runner': { seconds: 10, upright: true },
  'night-drive': { seconds: 60, upright: false },
  piano: { seconds: 18, upright: false },
  planets: { seconds: 14, upright: false },
  platformer: { seconds: 14, upright: false },
  pulse: { seconds: 10, upright: true },
  'record-player': { seconds: 16, upright: false },
  'star-pilot': { seconds: 10, upright: true },
  tactics: { seconds: 12, upright: false },
  tower: { seconds: 12, upright: true },
} as const;

export type ClipName = keyof typeof CLIPS;
