/**
 * The fields that the content rules read from a stored record, an item of the content API or a song.
 * Any of them may be missing or of the wrong type.
 */
export interface ContentItem {
  id?: unknown;
  source?: unknown;
  type?: unknown;
  kind?: unknown;
  contentType?: unknown;
  shortFormat?: unknown;
  images?: unknown;
  isLive?: unknown;
  duration?: unknown;
  trending?: unknown;
  views?: unknown;
  category?: unknown;
  subcategory?: unknown;
  gameName?: unknown;
  title?: unknown;
  description?: unknown;

  visibility?: unknown;
  videoId?: unknown;
  externalId?: unknown;
  channelId?: unknown;
  creator?: unknown;
  /** The record that a list item was made from. */
  raw?: unknown;

  userRef?: unknown;
  userId?: unknown;
  userUid?: unknown;
  ownerId?: unknown;
  authorId?: unknown;
  senderId?: unknown;
  user?: unknown;
}
