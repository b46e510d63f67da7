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

/** An entry that somebody may want to report, to hide or to be spared from. */
export interface SafetySubject {
  target: SafetyTarget;
  /** Whose it is: lets others block them. */
  ownerId?: string;
  /** The channel of an outside video. */
  channelId?: string;
}
