import { useIsFocused, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { validGroupId } from '@/accounts/invitations/groupLinks';
import { logFailure } from '@/platform/errorCode';
import { GROUP_LIMITS, type GroupDraft } from '@/records/groups';
import { withRequestId } from '@/services/data/serverFunction';
import { useDraft } from '@/services/drafts';
import { groupAction } from '@/services/groups/groupAction';
import { useWorking } from '@/shell/controls/useWorking';
import { useStore } from '@/state/Store';

const EMPTY: GroupDraft = { name: '', description: '', privacy: 'public', topic: 'general' };

async function createGroup(fields: GroupDraft): Promise<string> {
  const { id } = await groupAction('create', fields);
  if (!validGroupId(id)) throw new Error('group-id-invalid');
  return id;
}

export function useGroupForm() {
  const router = useRouter();
  const isFocused = useIsFocused();
  const draft = useDraft('new group', EMPTY);
  const fields = useStore(draft);
  const [hasFailed, setFailed] = useState(false);
  const [createdId, setCreatedId] = useState<string>();
  const [send] = useState(() => withRequestId<GroupDraft, string>(createGroup));

  const { working, run: create } = useWorking(async () => {
    setFailed(false);
    try {
      await draft.send(async ({ name, description, ...choices }) =>
        setCreatedId(await send({ ...choices, name: name.trim(), description: description.trim() })),
      );
    } catch (error) {
      logFailure('CREATE GROUP', error);
      setFailed(true);
    }
  });

  // If another page was opened meanwhile, the new group waits for the user's return.
  useEffect(() => {
    if (createdId && isFocused) router.replace({ pathname: '/groups/[id]', params: { id: createdId } });
  }, [createdId, isFocused, router]);

  return {
    draft: fields,
    change: (changed: Partial<GroupDraft>) => draft.update(changed),
    isComplete: fields.name.trim().length >= GROUP_LIMITS.name.min,
    busy: working || createdId !== undefined,
    hasFailed,
    create,
  };
}
