import type { Href } from 'expo-router';
import { MAX_SHORT_MS } from '@/records/videoEdits';
import { routeAddress } from '../routeAddress';

export const CAMERA_MODES = {
  video: { label: 'Video', title: 'Crear video' },
  short: { label: 'Short', title: 'Crear short' },
  photo: { label: 'Foto', title: 'Crear foto' },
  story: { label: 'Historia', title: 'Crear historia' },
} as const;

export type CameraMode = keyof typeof CAMERA_MODES;

const DURATIONS = [
  { label: '15 s', seconds: 15 },
  { label: '60 s', seconds: 60 },
  { label: '3 min', seconds: 180 },
  { label: '10 min', seconds: 600 },
];

export const TIMERS = [
  { label: 'Desactivado', seconds: 0 },
  { label: '3 segundos', seconds: 3 },
  { label: '10 segundos', seconds: 10 },
];

export const STORY_TYPES = [
  { label: 'Foto', type: 'image' },
  { label: 'Video · 15 s', type: 'video' },
] as const;

const STORY_SECONDS = 15;
const SHORT_SECONDS = MAX_SHORT_MS / 1000;

export interface CameraSettings {
  readonly mode: CameraMode;
  readonly storyType: 'image' | 'video';
  readonly facing: 'back' | 'front';
  readonly torch: boolean;
  readonly grid: boolean;
  /** In seconds, like the timer. */
  readonly duration: number;
  readonly timer: number;
}

export function openingSettings(mode: string | undefined): CameraSettings {
  return {
    mode: mode === 'short' ? 'short' : 'video',
    storyType: 'image',
    facing: 'back',
    torch: false,
    grid: false,
    duration: 15,
    timer: 0,
  };
}

/** Applies a change, and what follows from it: a short is not longer than allowed, and the front has no torch. */
export function changedSettings(settings: CameraSettings, change: Partial<CameraSettings>): CameraSettings {
  const next = { ...settings, ...change };
  return {
    ...next,
    duration: next.mode === 'short' ? Math.min(next.duration, SHORT_SECONDS) : next.duration,
    torch: next.torch && next.facing === 'back',
  };
}

export function durationsOf(mode: CameraMode): typeof DURATIONS {
  if (mode === 'short') return DURATIONS.filter(({ seconds }) => seconds <= SHORT_SECONDS);
  return mode === 'video' ? DURATIONS : [];
}

export function takesPictures({ mode, storyType }: CameraSettings): boolean {
  return mode === 'photo' || (mode === 'story' && storyType === 'image');
}

/** In seconds. */
export function recordLimit({ mode, duration }: CameraSettings): number {
  return mode === 'story' ? STORY_SECONDS : duration;
}

/** The page that goes on with a picture or a recording of this camera. */
export function pageForCapture({ mode, storyType }: Pick<CameraSettings, 'mode' | 'storyType'>, address: string): Href {
  const uri = routeAddress(address);
  if (mode === 'story') return { pathname: '/stories/create', params: { uri, type: storyType } };
  if (mode === 'photo') return { pathname: '/create/post', params: { mode: 'photos', uri } };
  return { pathname: '/video-editor', params: { video: uri, contentType: mode, film: uri } };
}
