import type { Fields } from '@/records/fields';
import type { Changes } from '../changes';
import type { ReviewItem } from '../reviewItem';

export interface PaneProps extends Changes {
  item: ReviewItem;
  /** Of a support conversation, oldest first. */
  messages: readonly Fields[];
  /** Opens another entry in place of this one. */
  open: (item: ReviewItem) => void;
  scrollToEnd: () => void;
}
