import { join } from 'node:path';
import { LOCAL_PROJECT } from './project.ts';
import { IN_MEMORY } from './projects.ts';
import { demoSignIn, seedDemo } from './seed/demo.ts';
import { startBackend } from './server.ts';

const root = join(import.meta.dirname, '..');
const control = process.env.KORVEX_CONTROL === '1';
const port = Number(process.env.KORVEX_PORT ?? 4700);
const data = process.env.KORVEX_DATA ?? join(root, '.data', 'korvex.sqlite');

const backend = await startBackend({
  port,
  data,
  control,
  appFolder: process.env.KORVEX_APP ?? join(root, 'dist', 'web'),
  ...(process.env.KORVEX_ORIGIN ? { origin: process.env.KORVEX_ORIGIN } : {}),
}).catch((error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. Choose another one: KORVEX_PORT=4800 npm start`);
  process.exit(1);
});

const project = backend.projects.get(LOCAL_PROJECT);
if (!control) await seedDemo(project);

console.log(`\n  Korvex  ${backend.origin}\n`);
if (!control) {
  const { email, password } = demoSignIn(project);
  console.log(`  Sign in   ${email}  ·  ${password}`);
  console.log(`  Mails     ${backend.origin}/local-mail`);
  console.log(`  Data      ${data === IN_MEMORY ? 'in memory' : data}\n`);
}

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    void backend.close().then(() => process.exit(0));
  });
}
