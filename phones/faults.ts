import { join } from 'node:path';
import { format } from 'node:util';

const APP_FOLDER = join(process.cwd(), 'src');
const MOST_LINES = 12;

/** What a browser or Node has, and a phone doesn't. */
const BROWSER_GLOBALS = [
  'addEventListener',
  'BroadcastChannel',
  'crypto',
  'document',
  'history',
  'Image',
  'indexedDB',
  'innerHeight',
  'innerWidth',
  'localStorage',
  'location',
  'matchMedia',
  'MediaRecorder',
  'ResizeObserver',
  'sessionStorage',
];

const faults: string[] = [];

/** Returns what went wrong since the last call. */
export function takeFaults(): string[] {
  return [...new Set(faults.splice(0))];
}

export function watchForFaults(): void {
  // React logs every error of a render here, also one that a boundary catches.
  console.error = (...parts) => void faults.push(withoutPackageFrames(format(...parts)));
  console.info = () => undefined;
  for (const name of BROWSER_GLOBALS) forbid(name);
}

/** Notes the app's use of a global even where it catches the error. Packages may look whether it exists. */
function forbid(name: string): void {
  Object.defineProperty(globalThis, name, {
    configurable: true,
    get() {
      const caller = new Error().stack?.split('\n')[2];
      if (caller?.includes(APP_FOLDER)) faults.push(`A phone has no "${name}": ${caller.trim()}`);
      return undefined;
    },
  });
}

function withoutPackageFrames(report: string): string {
  const lines = report.split('\n').filter((line) => !/node_modules|<anonymous>|\.\.\. collapsed/.test(line));
  return lines.slice(0, MOST_LINES).join('\n');
}
