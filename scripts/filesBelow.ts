import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

/** The paths of all files in a folder and in those below it. None if there is no such folder. */
export function filesBelow(folder: string): string[] {
  if (!existsSync(folder)) return [];
  const entries = readdirSync(folder, { withFileTypes: true, recursive: true });
  return entries.filter((entry) => entry.isFile()).map(({ parentPath, name }) => join(parentPath, name));
}
