import { hasPiledAccents } from '../../src/records/accents.ts';
import { tidyProfileName } from '../../src/records/names.ts';
import { Refusal } from '../errors.ts';
import { having } from '../firestore/commonFilters.ts';
import { merge } from '../firestore/commonWrites.ts';
import { type Fields, Timestamp, type Value, type Write } from '../firestore/model.ts';
import { isObject, type JsonObject } from '../http/exchange.ts';
import { choice, has, invalid, object, text, texts } from '../http/fields.ts';
import type { Project } from '../project.ts';
import { newNotice } from '../workers/newNotice.ts';
import { type Callable, type Context, requireVerified } from './callable.ts';
import { hasCompletedProfile } from './userRecord.ts';

const USERNAME = /^[a-z0-9._]{3,24}$/;
const MOST_USERNAME_CHANGES = 5;

export const profileSetup: Callable = {
  name: 'profileSetup',
  run(context, data) {
    requireVerified(context);
    const action = choice(data, 'action', ['initialize', 'edit']);
    const profile = object(data, 'profile');
    return action === 'initialize' ? initialize(context, profile) : edit(context, profile);
  },
};

function initialize({ project, account }: Context, profile: JsonObject): null {
  const path = `users/${account.uid}`;
  // Terms, pictures and followers may have come before the profile.
  const user = project.store.get(path)?.fields ?? {};
  if (hasCompletedProfile(user)) throw new Refusal('FAILED_PRECONDITION', 'profile-already-complete');
  const fields = sharedFields(profile);
  if (!fields.display_name) throw invalid('display_name');
  const completed = {
    following: [],
    followers: [],
    createdAt: Timestamp.fromMillis(account.createdAt),
    ...pick(user, ['following', 'followers', 'createdAt']),
    ...fields,
    username: text(profile, 'username', USERNAME),
    isProfileComplete: true,
    profileSetupCompleted: true,
    profileCompleted: true,
  };
  save(project, path, completed, newNotice(account.uid, 'welcome'));
  return null;
}

function edit({ project, account }: Context, profile: JsonObject): { usernameChangeCount: number } {
  const path = `users/${account.uid}`;
  const user = project.store.get(path)?.fields ?? {};
  const fields = sharedFields(profile);
  Object.assign(fields, shortTexts(profile, ['country']));
  // Every signed-in user reads `users/{uid}`, so these go into a record that only its owner reads.
  const personal = shortTexts(profile, ['gender', 'birthDate']);

  let changes = changeCount(user);
  // The editor sends the username with every save, also one that is older than today's rules.
  if (has(profile, 'username') && profile.username !== tidyUsername(user.username)) {
    fields.username = text(profile, 'username', USERNAME);
    if (user.username) {
      if (changes >= MOST_USERNAME_CHANGES) throw new Refusal('FAILED_PRECONDITION', 'profile-username-change-limit');
      changes += 1;
      fields.usernameChangeCount = changes;
    }
  }
  const further = Object.keys(personal).length > 0 ? [merge(`${path}/private/profile`, personal)] : [];
  save(project, path, fields, ...further);
  return { usernameChangeCount: changes };
}

function shortTexts(profile: JsonObject, names: readonly string[]): Fields {
  const sent = names.filter((name) => has(profile, name));
  return Object.fromEntries(sent.map((name) => [name, text(profile, name, { max: 100 }).trim()]));
}

/** The fields of both actions. Name and biography are stored under two names each, because screens read either. */
function sharedFields(profile: JsonObject): Fields {
  const fields: Fields = {};
  const name = ['display_name', 'displayName'].find((key) => has(profile, key));
  if (name) fields.display_name = fields.displayName = tidyProfileName(text(profile, name, { max: 50 }));
  const bio = ['biografia', 'bio'].find((key) => has(profile, key));
  if (bio) fields.biografia = fields.bio = text(profile, bio, { max: 160 }).trim();
  if (has(profile, 'profileTypes')) fields.profileTypes = texts(profile, 'profileTypes', /^\w{1,30}$/, 30);
  if (has(profile, 'interests')) fields.interests = interests(profile);
  return fields;
}

/** Some records list the interests, others count the views of each. */
function interests(profile: JsonObject): Value {
  const value = profile.interests;
  if (!isObject(value)) return texts(profile, 'interests', /^.{1,60}$/, 100);
  const counts = Object.entries(value).filter((entry): entry is [string, number] => typeof entry[1] === 'number');
  const names = Object.keys(value);
  if (counts.length !== names.length || counts.length > 100 || names.some(hasPiledAccents)) throw invalid('interests');
  return Object.fromEntries(counts);
}

/** Stores the fields, and checks within the same commit that the username is free. */
function save(project: Project, path: string, fields: Fields, ...further: Write[]): void {
  const { username } = fields;
  project.store.commit([merge(path, fields), ...further], () => {
    if (username === undefined) return;
    const holders = project.store.find({
      collection: 'users',
      where: having({ username }),
      limit: 2,
    });
    if (holders.some((holder) => holder.path !== path)) throw new Refusal('ALREADY_EXISTS', 'username-taken');
  });
}

function tidyUsername(stored: Value | undefined): string {
  return typeof stored === 'string' ? stored.replaceAll('@', '').trim().toLowerCase() : '';
}

function changeCount({ usernameChangeCount: count }: Fields): number {
  return typeof count === 'number' && count > 0 ? count : 0;
}

function pick(fields: Fields, names: readonly string[]): Fields {
  return Object.fromEntries(Object.entries(fields).filter(([name]) => names.includes(name)));
}
