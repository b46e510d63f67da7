import { reportContent } from '@/services/safety/reportContent';
import { useSheet } from '@/shell/sheets/useSheet';

/** The sheet that reports a video, and where its reason goes. */
export function useVideoReport(videoId: string) {
  const reportSheet = useSheet();
  const submitReport = (reason: string) =>
    reportContent({ kind: 'video', id: videoId, collection: 'publicaciones' }, reason);
  return { reportSheet, submitReport };
}
