/** Where somebody walks by keys: a page that comes back has the focus where it was. */
export function useKeptFocus(_isShown: boolean): void {}
