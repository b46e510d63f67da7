import { type ChildProcess, execFile } from 'node:child_process';

/*
 * A process of its own, which `guarded.ts` starts. It runs the renders, and ends them when the backend is killed: nothing
 * else would, and they could go on for hours.
 */

/** A program to run, or without one the end of the run with this id. */
export interface Order {
  readonly id: number;
  readonly program?: string;
  readonly args?: readonly string[];
}

export interface Outcome {
  readonly id: number;
  readonly stdout: string;
  readonly error: { readonly message: string; readonly isMissing: boolean } | null;
}

/** Room for the list of packets of some hours of video. */
const LARGEST_OUTPUT = 64 * 1024 * 1024;

const running = new Map<number, ChildProcess>();

process.on('message', ({ id, program, args }: Order) => {
  if (program === undefined) {
    running.get(id)?.kill('SIGKILL');
    return;
  }
  const run = execFile(program, args, { maxBuffer: LARGEST_OUTPUT, killSignal: 'SIGKILL' }, (error, stdout) => {
    running.delete(id);
    const outcome: Outcome = { id, stdout, error: error && { message: error.message, isMissing: 'syscall' in error } };
    process.send?.(outcome);
  });
  running.set(id, run);
});

process.on('disconnect', () => {
  for (const run of running.values()) run.kill('SIGKILL');
  process.exit();
});
