import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM, VESK_PRIMARY } from '@/shell/theme/palettes';

interface Props {
  icon: IconName;
  label: string;
  /** For a tool that is switched on and off. */
  on?: boolean;
  disabled?: boolean;
  onPress: () => unknown;
}

/** A round icon over its label, readable on any picture. */
export function ToolButton({ icon, label, on, disabled, onPress }: Props) {
  useUiLanguage();
  return (
    <Tap
      label={uiText(label)}
      role={on === undefined ? 'button' : 'switch'}
      aria-checked={on}
      disabled={disabled}
      onPress={onPress}
      style={[styles.tool, disabled && styles.off]}
    >
      <View style={[styles.circle, on && styles.on]}>
        <Icon name={icon} size={22} color={ON_FILL} />
      </View>
      <AppText phrase={label} variant="tiny" weight="semibold" numberOfLines={1} style={styles.label} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  tool: { alignItems: 'center', gap: 3, width: 84 },
  off: { opacity: 0.45 },
  circle: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(255,255,255,0.3)',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SCRIM,
  },
  on: { backgroundColor: VESK_PRIMARY },
  label: { overflow: 'hidden', paddingHorizontal: 5, borderRadius: 7, backgroundColor: SCRIM },
});
