/* The files of a page in a browser: what the user chose and what the app made. Their addresses end with the page. */

export interface ChosenFile {
  readonly file: File;
  readonly address: string;
}

const addresses = new Set<string>();
let chosen: readonly ChosenFile[] = [];

/** Makes a local address. Use it in place of `URL.createObjectURL`, so that `isLostMedia` knows the address. */
export function addressOf(blob: Blob): string {
  const address = URL.createObjectURL(blob);
  addresses.add(address);
  return address;
}

export function isOfThisPage(address: string): boolean {
  return addresses.has(address);
}

/** Everything that the user has chosen since the page was opened, the latest first. */
export function chosenFiles(): readonly ChosenFile[] {
  return chosen;
}

/** Opens the file chooser. Resolves with an empty list when the user cancels. */
export function chooseFiles(accept: string, { multiple = false } = {}): Promise<ChosenFile[]> {
  return new Promise((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple });
    input.onchange = () => resolve(remember([...(input.files ?? [])]));
    input.oncancel = () => resolve([]);
    input.click();
  });
}

/** A file that is chosen again replaces its earlier entry. */
function remember(files: readonly File[]): ChosenFile[] {
  const added = files.map((file) => ({ file, address: addressOf(file) }));
  chosen = [...added, ...chosen.filter((earlier) => !files.some((file) => isSameFile(file, earlier.file)))];
  return added;
}

function isSameFile(a: File, b: File): boolean {
  return a.name === b.name && a.size === b.size && a.lastModified === b.lastModified;
}
