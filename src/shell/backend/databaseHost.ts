/** Under which name the database of the local backend is reached. */
export function databaseHost(backendHost: string): string {
  return backendHost;
}
