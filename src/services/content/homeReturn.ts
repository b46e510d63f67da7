let isPreserved = false;

/** Whoever comes back from the external player finds the home screen as it was. */
export function preserveHomeOnReturn(): void {
  isPreserved = true;
}

/** Answers once. */
export function consumePreservedHomeReturn(): boolean {
  const answer = isPreserved;
  isPreserved = false;
  return answer;
}
