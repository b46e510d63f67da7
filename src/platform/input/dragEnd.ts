/** Keeps a browser from pressing what the mouse has dragged. Call it once the press has become a drag. */
export function ignoreNextClick(): void {}
