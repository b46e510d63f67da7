import { useNavigation, useRouter } from 'expo-router';
import { useState } from 'react';
import { groupInvitationUrl } from '@/accounts/invitations/groupLinks';
import { logFailure } from '@/platform/errorCode';
import { useAskBeforeClosing } from '@/platform/window/useAskBeforeClosing';
import { withRequestId } from '@/services/data/serverFunction';
import { type GroupChange, groupAction, readGroup } from '@/services/groups/groupAction';
import { useWorking } from '@/shell/controls/useWorking';
import { share } from '@/shell/dialogs/share';
import { askToConfirm } from '@/shell/dialogs/showAlert';

export type GroupActions = ReturnType<typeof useGroupActions>;

/** What the user does on a group's page: one change at a time, each followed by reading the group again. */
export function useGroupActions(groupId: string, visit: number, reload: () => Promise<void>) {
  const router = useRouter();
  const navigation = useNavigation();
  const [draft, setDraft] = useState('');
  useAskBeforeClosing(draft !== '');
  const [failedVisit, setFailedVisit] = useState<number>();
  const [sendPost] = useState(() => withRequestId((fields: object) => groupAction('post', fields)));

  async function attempt(work: () => Promise<unknown>) {
    setFailedVisit(undefined);
    try {
      await work();
    } catch (error) {
      logFailure('GROUP ACTION', error);
      setFailedVisit(visit);
    }
  }
  const { working: busy, run } = useWorking(attempt);

  const execute = ({ action, ...fields }: GroupChange) =>
    run(async () => {
      await groupAction(action, { groupId, ...fields });
      if (action !== 'delete') await reload();
      else if (navigation.isFocused()) router.dismissTo('/groups');
    });

  /** Asks first how it stands: whoever was let in meanwhile would leave the group. */
  const cancelRequest = () =>
    run(async () => {
      const { group } = await readGroup(groupId);
      if (group.requested) await groupAction('leave', { groupId });
      await reload();
    });

  function confirm(question: string, change: GroupChange) {
    void askToConfirm({ title: question, confirm: 'Confirmar', destructive: true }).then(
      (yes) => yes && execute(change),
    );
  }

  const publish = () =>
    run(async () => {
      await sendPost({ groupId, text: draft.trim() });
      setDraft('');
      await reload();
    });

  const invite = (name: string) =>
    void attempt(() => {
      const url = groupInvitationUrl(groupId);
      return share({ message: `${name || 'Korvex'}\n${url}`, url });
    });

  return { busy, hasFailed: failedVisit === visit, draft, setDraft, execute, cancelRequest, confirm, publish, invite };
}
