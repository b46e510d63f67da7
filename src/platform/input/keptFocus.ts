/** Restores the keyboard focus when the user returns to a page. Browsers only. */
export function useKeptFocus(_isShown: boolean): void {}
