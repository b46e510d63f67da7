import { relative } from 'node:path';
import { MOST_POINTS } from '../../storage/picturePoints.ts';
import { failure } from './failures.ts';
import { runGuarded } from './guarded.ts';

/** An option with its value, or a file. */
export type Argument = string | readonly (string | number)[];

/** Runs ffmpeg, without a shell, and returns what it printed. The signal kills it. */
export async function ffmpeg(args: readonly Argument[], signal?: AbortSignal): Promise<string> {
  const all = ['-nostdin', '-y', '-loglevel', 'error', ...args.flat().map(String)];
  const { stdout, error } = await runGuarded(await program(), all, signal);
  if (error) throw error.isMissing ? missingRenderer(error.message) : new Error(error.message);
  return stdout;
}

/**
 * The arguments that open somebody's upload. ffmpeg goes by a file's content, not by its name:
 * without the list of formats, a playlist that poses as a video would make it read other files.
 */
export function uploadInput(file: string): Argument {
  return ['-protocol_whitelist', 'file', '-format_whitelist', 'mov,matroska', '-max_pixels', MOST_POINTS, '-i', file];
}

/**
 * A file's path as the value of a filter's option. The option and the whole graph are each unescaped. On Windows filters
 * can't open a path with an "é", as in a user's name, so what it shares with the working folder is left out.
 */
export function filterValue(path: string): string {
  return relative('', path)
    .replace(/[\\':]/g, '\\$&')
    .replace(/[\\'[\],;]/g, '\\$&');
}

/** Milliseconds as ffmpeg takes a time. */
export function seconds(ms: number): string {
  return (ms / 1000).toFixed(6);
}

async function program(): Promise<string> {
  if (process.env.KORVEX_FFMPEG) return process.env.KORVEX_FFMPEG;
  // The import throws on systems for which the package has no build.
  const installed = await import('@ffmpeg-installer/ffmpeg').catch((error) => {
    throw missingRenderer(error);
  });
  return installed.default.path;
}

function missingRenderer(cause: unknown): Error {
  console.error(`ffmpeg can't be started. Name one in KORVEX_FFMPEG. (${cause})`);
  return failure('noRenderer');
}
