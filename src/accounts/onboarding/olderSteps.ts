import { COLLECTIONS } from '@/records/collections';
import { withoutControls } from '@/records/names';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';
import { auth } from '@/shell/backend/firebase';
import { saveProfileEdits } from '../profile/profileSetup';

/** False when nobody is signed in. Fails for a person without a record. */
export async function saveDisplayName(name: string): Promise<boolean> {
  const uid = auth.currentUser?.uid;
  if (!uid) return false;
  const changes = { display_name: withoutControls(name) };
  await writeNow((transaction) => transaction.update(recordAt(COLLECTIONS.users, uid), changes));
  return true;
}

/** False when nobody is signed in. What a username may look like is the server's decision. */
export async function saveUsername(username: string): Promise<boolean> {
  const uid = auth.currentUser?.uid;
  if (!uid) return false;
  await saveProfileEdits(uid, { username: username.toLowerCase() });
  return true;
}
