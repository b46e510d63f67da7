import { userChanges } from '@/state/userChanges';

/* The files of a page in a browser: what the user chose and what the app made. Their addresses end with the page. */

export interface ChosenFile {
  readonly file: File;
  readonly address: string;
}

const addresses = new Set<string>();
let chosen: readonly ChosenFile[] = [];
userChanges.subscribe(() => {
  chosen = [];
});

/** Makes a local address. Use it in place of `URL.createObjectURL`, so that `isLostMedia` knows the address. */
export function addressOf(blob: Blob): string {
  const address = URL.createObjectURL(blob);
  addresses.add(address);
  return address;
}

export function isOfThisPage(address: string): boolean {
  return addresses.has(address);
}

/** Everything that this user has chosen since the page was opened, the latest first. */
export function chosenFiles(): readonly ChosenFile[] {
  return chosen;
}

interface ChooserOptions {
  multiple?: boolean;
  /** Called before the promise resolves, if the user has chosen something. */
  onChosen?: () => void;
}

/** Older browsers don't tell that a choice was cancelled. Those that have this function do. */
const TELLS_OF_CANCELLING = 'fromAsync' in Array;

/** Opens the file chooser. Resolves with an empty list when the user cancels. */
export function chooseFiles(
  accept: string,
  { multiple = false, onChosen }: ChooserOptions = {},
): Promise<ChosenFile[]> {
  return new Promise((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple, hidden: true });
    const end = (files: readonly File[]) => {
      input.onchange = null;
      input.remove();
      document.removeEventListener('pointerdown', cancel, true);
      if (files.length > 0) onChosen?.();
      resolve(remember(files));
    };
    const cancel = () => end([]);
    input.onchange = () => end([...(input.files ?? [])]);
    input.oncancel = cancel;
    // Nothing else can be pressed while the chooser is open. Without an end, the button that opened it would stay busy.
    if (!TELLS_OF_CANCELLING) document.addEventListener('pointerdown', cancel, true);
    // Outside the page it could be garbage-collected while the chooser is open, and the choice would be lost.
    document.body.append(input);
    input.click();
  });
}

/** An iPhone's files. Many browsers don't know their types, or only if the ending is in small letters. */
const TYPES: Readonly<Record<string, string>> = { heic: 'image/heic', heif: 'image/heif', mov: 'video/quicktime' };

function withType(file: File): File {
  const type = TYPES[file.name.split('.').at(-1)?.toLowerCase() ?? ''];
  return file.type || !type ? file : new File([file], file.name, { type, lastModified: file.lastModified });
}

/** A file that is chosen again replaces its earlier entry. */
function remember(files: readonly File[]): ChosenFile[] {
  const added = files.map(withType).map((file) => ({ file, address: addressOf(file) }));
  chosen = [...added, ...chosen.filter((earlier) => !files.some((file) => isSameFile(file, earlier.file)))];
  return added;
}

function isSameFile(a: File, b: File): boolean {
  return a.name === b.name && a.size === b.size && a.lastModified === b.lastModified;
}
