import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconFont';
import { useTheme } from '../theme/useTheme';
import { Tap } from './Tap';

interface IconButtonProps {
  icon: IconName;
  /** The label for screen readers. */
  label: Wording;
  onPress: () => unknown;
  disabled?: boolean;
  /** Gives the icon a background. */
  filled?: boolean;
  /** For buttons over a picture. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export function IconButton({ icon, label, onPress, disabled, filled, color, style }: IconButtonProps) {
  useUiLanguage();
  const { theme } = useTheme();
  return (
    <Tap
      label={uiText(label)}
      onPress={onPress}
      disabled={disabled}
      style={[styles.button, filled && { backgroundColor: theme.field }, disabled && styles.disabled, style]}
    >
      <Icon name={icon} size={22} color={color ?? theme.text} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.45 },
});
