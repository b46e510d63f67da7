import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import type { ReportReason } from '@/records/reportReasons';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

const ICONS: Record<ReportReason, IconName> = {
  harassment: 'chatbubble-ellipses-outline',
  sexual: 'eye-off-outline',
  violence: 'warning-outline',
  hate: 'alert-circle-outline',
  spam: 'megaphone-outline',
  other: 'flag-outline',
};

interface ReasonLineProps {
  id: ReportReason;
  label: string;
  chosen: boolean;
  disabled: boolean;
  onChoose: (label: string) => void;
}

export function ReasonLine({ id, label, chosen, disabled, onChoose }: ReasonLineProps) {
  const { theme } = useTheme();
  const line = chosen
    ? { backgroundColor: theme.accentTint, borderColor: theme.primary }
    : { backgroundColor: theme.background, borderColor: theme.border };
  return (
    <Tap
      role="radio"
      label={uiText(label)}
      aria-checked={chosen}
      disabled={disabled}
      onPress={() => onChoose(label)}
      style={[styles.line, line]}
    >
      <View style={[styles.tile, { backgroundColor: chosen ? theme.primary : theme.field }]}>
        <Icon name={ICONS[id]} size={18} color={chosen ? ON_FILL : theme.text} />
      </View>
      <AppText phrase={label} numberOfLines={2} variant="callout" weight="semibold" style={styles.label} />
      <Icon
        name={chosen ? 'radio-button-on' : 'radio-button-off'}
        size={22}
        color={chosen ? theme.primary : theme.secondaryText}
      />
    </Tap>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 50,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 14,
  },
  tile: { width: 34, height: 34, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  label: { flex: 1 },
});
