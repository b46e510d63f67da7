import { secretFor } from '../auth/tokens.ts';
import { replaceContent } from '../content-api/content.ts';
import { setAll } from '../firestore/commonWrites.ts';
import { Timestamp } from '../firestore/model.ts';
import { replaceSports } from '../functions/sports/sportsScores.ts';
import type { Project } from '../project.ts';
import { groupRecords } from './groupRecords.ts';
import { inboxRecords } from './inboxRecords.ts';
import { outsideContent } from './outsideContent.ts';
import { DEMO_UID, emailOf, PEOPLE } from './people.ts';
import { postRecords } from './postRecords.ts';
import { POSTS } from './posts.ts';
import { promotionRecords } from './promotionRecords.ts';
import { OWNER, reviewCentreRecords } from './reviewCentre.ts';
import { type Records, Seeding } from './seeding.ts';
import { SHORTS } from './shorts.ts';
import { storyRecords } from './storyRecords.ts';
import { userRecords } from './userRecords.ts';
import { videoRecords } from './videoRecords.ts';
import { VIDEOS } from './videos.ts';

interface SignIn {
  email: string;
  password: string;
}

/** How Álex signs in. Each installation has its own password, which is stored nowhere. */
export function demoSignIn(project: Project): SignIn {
  return signInOf(project, DEMO_UID, 'demo password');
}

/** How the owner of the review centre signs in. */
export function ownerSignIn(project: Project): SignIn {
  return signInOf(project, OWNER.uid, 'owner password');
}

function signInOf({ database }: Project, uid: string, purpose: string): SignIn {
  const letters = secretFor(database, purpose).replace(/[^a-z0-9]/gi, '');
  return { email: emailOf(uid), password: letters.slice(0, 12) };
}

/** People, videos, posts and messages for a first look. Does nothing to a project that has them. */
export async function seedDemo(project: Project): Promise<void> {
  const seeding = new Seeding(project.origin);
  if (project.accounts.get(DEMO_UID)) renewExpired(project, { ...storyRecords(seeding), ...promotionRecords(seeding) });
  else await seedPeople(project, seeding);
  if (!project.accounts.get(OWNER.uid)) await seedReviewCentre(project, seeding);
}

async function seedReviewCentre(project: Project, seeding: Seeding): Promise<void> {
  save(project, reviewCentreRecords(seeding));
  const { uid, name } = OWNER;
  await project.accounts.create({ uid, ...ownerSignIn(project), verified: true, displayName: name, staff: 'owner' });
}

async function seedPeople(project: Project, seeding: Seeding): Promise<void> {
  const videos = [...VIDEOS, ...SHORTS];
  save(project, {
    ...userRecords(seeding, videos),
    ...videoRecords(seeding, videos),
    ...postRecords(seeding, POSTS),
    ...groupRecords(seeding),
    ...promotionRecords(seeding),
    ...storyRecords(seeding),
    ...inboxRecords(seeding, videos),
  });
  replaceContent(project.store, outsideContent(seeding));
  replaceSports(project.store, { demo: true });
  const { password } = demoSignIn(project);
  // Álex, the first of them, comes last: an account of his says that nothing is missing.
  for (const { uid, name } of PEOPLE.toReversed()) {
    if (project.accounts.get(uid)) continue;
    const email = emailOf(uid);
    await project.accounts.create({
      uid,
      email,
      verified: true,
      displayName: name,
      ...(uid === DEMO_UID && { password }),
    });
  }
}

/** Stories and campaigns end, while the data stays: whoever starts the demo again later finds new ones. */
function renewExpired(project: Project, records: Records): void {
  const expired = Object.entries(records).filter(([path]) => {
    const { expiresAt, endsAt } = project.store.get(path)?.fields ?? {};
    const end = expiresAt instanceof Timestamp ? expiresAt.toMillis() : endsAt;
    return typeof end === 'number' && end < Date.now();
  });
  save(project, Object.fromEntries(expired));
}

function save(project: Project, records: Records): void {
  project.store.commit(setAll(records));
}
