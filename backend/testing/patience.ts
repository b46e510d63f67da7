/**
 * How long a test waits for something that has to happen. On a very busy machine, starting a backend or rendering a film can
 * take a minute: whole tests have four times as long.
 */
export const PATIENCE_MS = 30_000;
