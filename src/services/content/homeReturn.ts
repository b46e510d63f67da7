let isPreserved = false;

/** Keeps the home feed from refreshing at its next focus, for the return from the external player. */
export function preserveHomeOnReturn(): void {
  isPreserved = true;
}

/** Whether `preserveHomeOnReturn` was called. Clears the flag. */
export function consumePreservedHomeReturn(): boolean {
  const answer = isPreserved;
  isPreserved = false;
  return answer;
}
