/** What the carousel starts with. The slots take turns, one for each opening of the app. */
const SLOTS = ['video', 'second-video', 'ad'] as const;
export type FeaturedSlot = (typeof SLOTS)[number];

const KEY = 'korvex.featured.openings.v1.';

interface Storage {
  read: (key: string) => Promise<string | null>;
  write: (key: string, value: string) => Promise<void>;
}

/** Counts each owner's openings on the device, from 1 to 3 and round again. */
export function createFeaturedOpeningCycle(storage: Storage) {
  /** By owner, for the current opening. */
  const answers = new Map<string, Promise<FeaturedSlot>>();
  const lastSteps = new Map<string, Promise<FeaturedSlot>>();

  async function advance(owner: string, stepBefore: Promise<unknown> | undefined): Promise<FeaturedSlot> {
    // Two quick openings must not both read the same number.
    await stepBefore;
    const key = KEY + encodeURIComponent(owner);
    try {
      const previous = ['1', '2', '3'].indexOf((await storage.read(key)) ?? '') + 1;
      const position = previous % SLOTS.length;
      await storage.write(key, String(position + 1));
      return SLOTS[position] ?? 'video';
    } catch {
      return 'video';
    }
  }

  return {
    /** The owner's slot in this opening. Only the first call advances the counter. Never rejects. */
    get(owner: string): Promise<FeaturedSlot> {
      const answer = answers.get(owner) ?? advance(owner, lastSteps.get(owner));
      answers.set(owner, answer);
      lastSteps.set(owner, answer);
      return answer;
    },
    nextOpening: () => answers.clear(),
  };
}
