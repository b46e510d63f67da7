import type * as Native from './mediaLeftovers';

// A browser forgets local files with their page.
export const deleteMediaLeftovers: typeof Native.deleteMediaLeftovers = () => undefined;
