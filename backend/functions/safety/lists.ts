import { safetyListsOf } from '../../access/blockedUsers.ts';
import { Refusal } from '../../errors.ts';
import { merge } from '../../firestore/commonWrites.ts';
import type { Project } from '../../project.ts';

/** The app reads only this many entries of a list. */
const MOST_ENTRIES = 500;

type List = 'blockedUsers' | 'hiddenYouTubeVideos' | 'hiddenYouTubeChannels';

export function setListed(project: Project, uid: string, list: List, id: string, wanted: boolean): void {
  const path = safetyListsOf(uid);
  const stored = project.store.get(path)?.fields[list];
  const others = Array.isArray(stored) ? stored.filter((entry) => entry !== id) : [];
  if (wanted && others.length >= MOST_ENTRIES) throw new Refusal('RESOURCE_EXHAUSTED', 'This list is full.');
  project.store.commit([merge(path, { [list]: wanted ? [...others, id] : others })]);
}
