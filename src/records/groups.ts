export const GROUP_TOPICS = ['general', 'music', 'gaming', 'live', 'creators'] as const;
export const GROUP_PRIVACIES = ['public', 'private'] as const;

export type GroupTopic = (typeof GROUP_TOPICS)[number];
export type GroupPrivacy = (typeof GROUP_PRIVACIES)[number];

/** Lengths of the trimmed texts. */
export const GROUP_LIMITS = {
  name: { min: 3, max: 60 },
  description: { min: 0, max: 500 },
  post: { min: 1, max: 2000 },
} as const;

/** What the creator of a group chooses. */
export interface GroupDraft {
  name: string;
  description: string;
  privacy: GroupPrivacy;
  topic: GroupTopic;
}
