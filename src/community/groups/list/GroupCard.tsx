import { memo } from 'react';
import { View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { GroupSummary } from '@/services/groups/groupAnswers';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useGroupColors } from '@/widgets/groups/useGroupColors';
import { groupStyles } from '../groupStyles';
import { groupMemberCount, privacies, topics } from '../groupTexts';

export const GroupCard = memo(function GroupCard({ group }: { group: GroupSummary }) {
  useUiLanguage();
  const colors = useGroupColors();
  const facts = `${uiText(privacies[group.privacy].label)} · ${groupMemberCount(group.memberCount)}`;
  return (
    <Tap
      label={group.name}
      namedByContent
      href={{ pathname: '/groups/[id]', params: { id: group.id } }}
      style={[groupStyles.card, groupStyles.line, { backgroundColor: colors.card, borderColor: colors.border }]}
    >
      <View style={[groupStyles.tile, { backgroundColor: colors.soft }]}>
        <Icon name={topics[group.topic].icon} size={26} color={colors.accent} />
      </View>
      <View style={groupStyles.lineTexts}>
        <AppText weight="bold" numberOfLines={2}>
          {group.name}
        </AppText>
        <AppText variant="note" color="secondaryText">
          {facts}
        </AppText>
        {group.description !== '' && (
          <AppText variant="note" color="secondaryText" numberOfLines={2}>
            {group.description}
          </AppText>
        )}
      </View>
      <Icon name="chevron-forward" size={18} color={colors.secondaryText} />
    </Tap>
  );
});
