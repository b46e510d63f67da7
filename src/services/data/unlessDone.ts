/**
 * Waits for work of the server. When it fails, only the answer may have been lost, and a user who is told of a failure
 * does the same thing again. So `isDone` asks what is stored: if the work is done, it has succeeded. If it isn't, or if
 * that can't be asked, the failure stands.
 */
export async function unlessDone(work: Promise<unknown>, isDone: (error: unknown) => Promise<boolean>): Promise<void> {
  try {
    await work;
  } catch (error) {
    if (!(await isDone(error).catch(() => false))) throw error;
  }
}
