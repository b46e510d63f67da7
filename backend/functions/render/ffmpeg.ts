import { type ChildProcess, execFile, fork } from 'node:child_process';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { failure } from './failures.ts';

/** Room for the list of packets of some hours of video. */
const LARGEST_OUTPUT = 64 * 1024 * 1024;
/** A little more than 8K. A tiny file can claim a picture that would fill the memory. */
const MOST_PIXELS = 40_000_000;

/** An option with its value, or a file. */
export type Argument = string | readonly (string | number)[];

/** Runs ffmpeg, without a shell, and returns what it printed. The signal kills it. */
export async function ffmpeg(args: readonly Argument[], signal?: AbortSignal): Promise<string> {
  const all = ['-nostdin', '-y', '-loglevel', 'error', ...args.flat().map(String)];
  try {
    const options = { signal, killSignal: 'SIGKILL', maxBuffer: LARGEST_OUTPUT } as const;
    const running = promisify(execFile)(await program(), all, options);
    guard(running.child);
    return (await running).stdout;
  } catch (error) {
    throw error instanceof Error && 'syscall' in error ? missingRenderer(error) : error;
  }
}

let guardian: ChildProcess | undefined;

/** Sees to it that the process doesn't outlive this one, however this one ends. */
function guard(renderer: ChildProcess): void {
  if (!guardian?.connected) {
    guardian = fork(join(import.meta.dirname, 'guard.ts'), { stdio: 'ignore' });
    guardian.on('error', (error) => console.error('RENDER GUARD ERROR:', error));
    // It must not keep this process from ending.
    guardian.unref();
    guardian.channel?.unref();
  }
  const { pid } = renderer;
  if (pid === undefined) return;
  const tell = (isRunning: boolean) => guardian?.connected && guardian.send({ pid, isRunning });
  tell(true);
  renderer.once('exit', () => tell(false));
}

/**
 * The arguments that open somebody's upload. ffmpeg goes by a file's content, not by its name:
 * without the list of formats, a playlist that poses as a video would make it read other files.
 */
export function uploadInput(file: string): Argument {
  return ['-protocol_whitelist', 'file', '-format_whitelist', 'mov,matroska', '-max_pixels', MOST_PIXELS, '-i', file];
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
