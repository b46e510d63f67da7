import { View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { GroupSummary } from '@/services/groups/groupAnswers';
import { AppText } from '@/shell/text/AppText';
import { GroupButton } from '@/widgets/groups/GroupButton';
import { useGroupColors } from '@/widgets/groups/useGroupColors';
import { GroupHero } from '../GroupHero';
import { groupStyles } from '../groupStyles';
import { groupMemberCount, groupPostCount, privacies } from '../groupTexts';
import type { GroupActions } from './useGroupActions';

export function GroupIntro({ group, actions }: { group: GroupSummary; actions: GroupActions }) {
  useUiLanguage();
  const colors = useGroupColors();
  const counts = `${groupMemberCount(group.memberCount)} · ${groupPostCount(group.postCount)}`;
  return (
    <GroupHero
      title={asWritten(group.name)}
      text={group.description ? asWritten(group.description) : undefined}
      label={privacies[group.privacy].label}
    >
      <AppText variant="note" weight="semibold" style={{ color: colors.onSoft }}>
        {counts}
      </AppText>
      <View style={groupStyles.buttons}>
        <GroupButton
          secondary
          title="Invitar seguidores"
          disabled={actions.busy}
          onPress={() => actions.invite(group.name)}
          style={groupStyles.button}
        />
        {!group.role && (
          <GroupButton
            title={joinTitle(group)}
            disabled={actions.busy || group.requested}
            onPress={() => actions.execute({ action: 'join' })}
            style={groupStyles.button}
          />
        )}
      </View>
    </GroupHero>
  );
}

function joinTitle({ requested, privacy }: GroupSummary): string {
  if (requested) return 'Solicitud enviada';
  return privacy === 'private' ? 'Solicitar acceso' : 'Unirme al grupo';
}
