import { StyleSheet } from 'react-native';
import { type ButtonProps, PrimaryButton, SecondaryButton } from '@/shell/controls/Button';

/** The kit's buttons in a lower form, for cards and rows that hold several. */
export function GroupButton({ secondary = false, style, ...props }: ButtonProps & { secondary?: boolean }) {
  const Button = secondary ? SecondaryButton : PrimaryButton;
  return <Button {...props} style={[styles.button, props.disabled && styles.disabled, style]} />;
}

const styles = StyleSheet.create({
  button: { minHeight: 44, paddingHorizontal: 14 },
  disabled: { opacity: 0.55 },
});
