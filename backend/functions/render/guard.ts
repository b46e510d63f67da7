/*
 * A process of its own, which `ffmpeg.ts` starts. It ends the renders of a backend that was killed: nothing else would,
 * and they could go on for hours.
 */
const running = new Set<number>();

process.on('message', ({ pid, isRunning }: { pid: number; isRunning: boolean }) => {
  if (isRunning) running.add(pid);
  else running.delete(pid);
});

process.on('disconnect', () => {
  for (const pid of running) {
    try {
      process.kill(pid, 'SIGKILL');
    } catch {
      // It has ended by itself.
    }
  }
  process.exit();
});
