import { useUid } from '@/services/session';
import { WhenLoaded } from '@/shell/feedback/LoadState';
import { Page } from '@/shell/layout/Page';
import { GroupHeader } from '@/widgets/groups/GroupHeader';
import { SignInPrompt } from '../notices';
import { useVisit } from '../useVisit';
import { GroupContent } from './GroupContent';
import { useGroup } from './useGroup';
import { useGroupActions } from './useGroupActions';

export function GroupDetailScreen({ groupId }: { groupId: string }) {
  const uid = useUid();
  return (
    <Page header={<GroupHeader title="Grupos" />}>
      {/* The key keeps an unsent post from passing to another user or group. */}
      {uid ? <Group key={`${uid}/${groupId}`} groupId={groupId} /> : <SignInPrompt />}
    </Page>
  );
}

function Group({ groupId }: { groupId: string }) {
  const { visit } = useVisit();
  const reading = useGroup(groupId, visit);
  const actions = useGroupActions(groupId, visit, reading.reload);
  return (
    <WhenLoaded load={reading.shown}>
      {(page) => <GroupContent page={page} reading={reading} actions={actions} />}
    </WhenLoaded>
  );
}
