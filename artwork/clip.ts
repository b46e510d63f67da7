import type { Scene } from './canvas.ts';
import type { Note } from './tune.ts';

export interface Clip {
  readonly name: string;
  readonly width: number;
  readonly height: number;
  readonly seconds: number;
  /** The second that the clip's picture shows. */
  readonly poster: number;
  readonly notes: readonly Note[];
  scene(): Scene;
}

export const UPRIGHT = { width: 540, height: 960 };
export const WIDE = { width: 960, height: 540 };

export interface Picture {
  readonly name: string;
  /** Where it goes, from the root of the project, if it doesn't belong to the demo. */
  readonly file?: string;
  readonly width: number;
  readonly height: number;
  draw: Scene;
}
