import { View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { GroupPrivacy } from '@/records/groups';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { groupStyles } from '../groupStyles';
import { privacies } from '../groupTexts';

interface PrivacyChoiceProps {
  privacy: GroupPrivacy;
  chosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

export function PrivacyChoice({ privacy, chosen, ...tap }: PrivacyChoiceProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const { label, meaning, icon } = privacies[privacy];
  return (
    <Tap
      {...tap}
      role="radio"
      aria-checked={chosen}
      label={`${uiText(label)}. ${uiText(meaning)}`}
      style={[groupStyles.card, groupStyles.line, { borderColor: chosen ? theme.accent : theme.border }]}
    >
      <Icon name={icon} color={theme.accent} />
      <View style={groupStyles.lineTexts}>
        <AppText phrase={label} weight="bold" />
        <AppText phrase={meaning} variant="callout" color="secondaryText" />
      </View>
      <Icon name={chosen ? 'checkmark-circle' : 'ellipse-outline'} color={theme.accent} />
    </Tap>
  );
}
