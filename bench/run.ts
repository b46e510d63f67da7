import '../backend/testing/clientSdk.ts';
import { appBench } from './appBench.ts';
import { storeBench } from './storeBench.ts';

console.table(await storeBench());
// Loaded late, because the client SDK has to find what is imported first above.
const { wireBench } = await import('./wireBench.ts');
console.table(await wireBench());
const { renderBench } = await import('./renderBench.ts');
console.table(await renderBench());
console.table(await appBench());
// The client SDK leaves timers behind that would hold the process for a minute.
process.exit();
