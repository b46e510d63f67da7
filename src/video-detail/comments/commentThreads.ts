import type { VideoCommentRecord } from '@/records/comments';
import { textOf } from '@/records/fields';
import { millisOf } from '@/records/storedTime';

export interface CommentThread {
  root: VideoCommentRecord;
  /** Oldest first. */
  replies: VideoCommentRecord[];
}

/** Groups comments by their chains of `parentId`. A thread stands where the first of its members stands in the list. */
export function commentThreads(comments: readonly VideoCommentRecord[]): CommentThread[] {
  const byId = new Map(comments.map((comment) => [comment.id, comment]));
  const threads = new Map<VideoCommentRecord, CommentThread>();
  for (const comment of comments) {
    const root = rootOf(comment, byId);
    const thread = threads.get(root) ?? { root, replies: [] };
    threads.set(root, thread);
    if (comment !== root) thread.replies.push(comment);
  }
  for (const { replies } of threads.values()) replies.sort((a, b) => millisOf(a.createdAt) - millisOf(b.createdAt));
  return [...threads.values()];
}

/** The topmost parent that is in the list. Of parents that form a loop, the one whose id sorts first. */
function rootOf(comment: VideoCommentRecord, byId: ReadonlyMap<string, VideoCommentRecord>): VideoCommentRecord {
  const visited = new Set<VideoCommentRecord>();
  let current = comment;
  while (!visited.has(current)) {
    visited.add(current);
    const parent = byId.get(textOf(current.parentId));
    if (!parent) return current;
    current = parent;
  }
  const chain = [...visited];
  return chain.slice(chain.indexOf(current)).reduce((first, member) => (member.id < first.id ? member : first));
}

/** A line of the list. Threads are laid flat, so that a long one is drawn only as far as it is seen. */
export type ThreadRow =
  | { kind: 'comment'; key: string; rootId: string; comment: VideoCommentRecord }
  | { kind: 'toggle'; key: string; rootId: string; count: number; isOpen: boolean };

export function threadRows(threads: readonly CommentThread[], expanded: ReadonlySet<string>): ThreadRow[] {
  return threads.flatMap(({ root, replies }): ThreadRow[] => {
    const rootId = root.id;
    const isOpen = expanded.has(rootId);
    const shown = isOpen ? [root, ...replies] : [root];
    const rows = shown.map((comment): ThreadRow => ({ kind: 'comment', key: comment.id, rootId, comment }));
    if (replies.length === 0) return rows;
    return [...rows, { kind: 'toggle', key: `${rootId}/toggle`, rootId, count: replies.length, isOpen }];
  });
}
