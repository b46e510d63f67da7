/*
 * Renders a clip or picture, looked up by name, into encoded images inside a browser page. `paint`
 * gets the size and draw function from `sceneOf`, which remembers them, and draws the requested
 * times one by one on a single canvas.
 */
import type { Ctx, Scene } from './canvas.ts';
import { CLIPS } from './clips.ts';
import { PICTURES } from './pictures.ts';

const scenes = new Map<string, { width: number; height: number; draw: Scene }>();

function sceneOf(name: string): { width: number; height: number; draw: Scene } {
  const known = scenes.get(name);
  if (known) return known;
  const clip = CLIPS.find((candidate) => candidate.name === name);
  const picture = PICTURES.find((candidate) => candidate.name === name);
  // A clip wins over a picture of the same name. Its scene is built once and then kept in
  // `scenes`, so later calls draw with the same one.
  const found = clip ? { ...clip, draw: clip.scene() } : picture;
  if (!found) throw new Error(`Nothing is called ${name}.`);
  scenes.set(name, found);
  return found;
}

function asBase64(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    // A data URL has its base64 text after the comma.
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}

/** Runs in the browser page: each moment as an image file, in base64. */
export async function paint(name: string, times: readonly number[], type: string, quality?: number): Promise<string[]> {
  const { width, height, draw } = sceneOf(name);
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const ctx = canvas.getContext('2d') as Ctx;
  const images: string[] = [];
  for (const time of times) {
    // Restores styles and transforms between times, but not pixels: each scene has to cover the
    // previous image itself.
    ctx.save();
    draw(ctx, time);
    ctx.restore();
    // Waiting here keeps the next time from being drawn before this one is encoded.
    const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done, type, quality));
    if (!blob) throw new Error(`The browser could not store ${name} as ${type}.`);
    images.push(await asBase64(blob));
  }
  return images;
}
