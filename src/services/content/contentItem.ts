import type { ContentFields } from '@/records/content';

/** What only items of the content API and songs have. Screens that also list stored records must not show these. */
type OutsideField = 'videoId' | 'externalId' | 'channelId' | 'source' | 'sourceLabel' | 'trending';

/** A stored video or post, an item of the content API or a song. Any field may be missing or of the wrong type. */
export type ContentItem = { readonly [Name in 'id' | keyof ContentFields | OutsideField]?: unknown };
