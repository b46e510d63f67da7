import { readKey, writeKey } from '@/platform/device/keyValueStore';
import { newUuid } from '@/platform/device/uuid';
import { isRecordId } from '@/records/recordId';

const STORED_ID = 'vesk.push.installation';

let reading: Promise<string> | null = null;

/** What the server calls this installation of the app. Read once; a failure is tried anew by the next caller. */
export function installationId(): Promise<string> {
  reading ??= readOrMake().catch((error: unknown) => {
    reading = null;
    throw error;
  });
  return reading;
}

async function readOrMake(): Promise<string> {
  const stored = await readKey(STORED_ID);
  if (isRecordId(stored)) return stored;
  const made = newUuid();
  await writeKey(STORED_ID, made);
  return made;
}
