import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';
import { createInterface } from 'node:readline';

interface BackendProcess {
  readonly origin: string;
  readonly child: ChildProcess;
}

/** Starts the backend with these `KORVEX_…` settings, in a process of its own as people do. */
export async function startProcess(settings: Record<string, string>): Promise<BackendProcess> {
  const child = spawn(process.execPath, [join(import.meta.dirname, '..', 'main.ts')], {
    env: { ...process.env, KORVEX_CONTROL: '1', ...settings },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  // It prints its address as soon as it answers.
  for await (const line of createInterface(child.stdout)) {
    const address = /http:\S+/.exec(line)?.[0];
    if (address) return { origin: address, child };
  }
  throw new Error('The backend ended at its start.');
}
