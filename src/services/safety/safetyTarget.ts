/** What a report or a preference is about. */
export interface SafetyTarget {
  kind: 'video' | 'youtube' | 'post' | 'comment' | 'reply' | 'profile' | 'promotion';
  /** The record's id: for a profile the uid, for a YouTube video with its "youtube:" prefix. */
  id: string;
  /** "postComments" for a comment on a post. Optional for a Korvex video. */
  collection?: string;
  /** The video that a comment belongs to. */
  parentId?: string;
}

/** What the safety menu is opened for. */
export interface SafetySubject {
  target: SafetyTarget;
  /** The author. With it the menu offers to block them. */
  ownerId?: string;
  /** The channel of an outside video. */
  channelId?: string;
}
