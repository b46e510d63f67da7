import { type ChildProcess, fork } from 'node:child_process';
import { join } from 'node:path';
import type { Order, Outcome } from './guard.ts';

let guard: ChildProcess | undefined;
let lastId = 0;
/** What the guard has not answered yet. */
const runs = new Map<number, PromiseWithResolvers<Outcome>>();

/**
 * Runs a program that doesn't outlive this process, however this one ends. The guard itself starts it: if this process did,
 * it could be killed before it has told the guard.
 */
export async function runGuarded(program: string, args: readonly string[], signal?: AbortSignal): Promise<Outcome> {
  signal?.throwIfAborted();
  lastId += 1;
  const id = lastId;
  const run = Promise.withResolvers<Outcome>();
  runs.set(id, run);
  guard ??= startGuard();
  guard.ref();
  const send = (order: Order) => guard?.send(order);
  const end = () => send({ id });
  signal?.addEventListener('abort', end);
  try {
    send({ id, program, args });
    const outcome = await run.promise;
    signal?.throwIfAborted();
    return outcome;
  } finally {
    signal?.removeEventListener('abort', end);
    runs.delete(id);
    if (runs.size === 0) guard?.unref();
  }
}

/** While it runs nothing, it doesn't keep this process from ending. */
function startGuard(): ChildProcess {
  const started = fork(join(import.meta.dirname, 'guard.ts'), { stdio: 'ignore' });
  const lose = (cause: unknown) => {
    guard = undefined;
    for (const run of runs.values()) run.reject(new Error('The render guard has ended.', { cause }));
  };
  started.on('message', (outcome: Outcome) => runs.get(outcome.id)?.resolve(outcome));
  started.on('error', lose).on('exit', lose);
  started.channel?.unref();
  return started;
}
