/** What a report or a preference is about. */
export interface SafetyTarget {
  kind: 'video' | 'youtube' | 'post' | 'comment' | 'reply' | 'profile' | 'promotion';
  /** Of the record; for a profile the uid, for an outside video with its "youtube:". */
  id: string;
  /** "postComments" for a comment on a post. Own videos may name theirs. */
  collection?: string;
  /** The video that a comment belongs to. */
  parentId?: string;
}
