import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type ButtonProps, PrimaryButton, SecondaryButton } from '@/shell/controls/Button';

interface Props {
  other: ButtonProps;
  next: ButtonProps;
  /** The room to leave below, where the safe area isn't enough. */
  bottom?: number;
}

/** A lesser button at the left, and the one that leads on at the right. */
export function StepFooter({ other, next, bottom = 12 }: Props) {
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: Math.max(insets.bottom, bottom) }]}>
      <SecondaryButton {...other} style={styles.other} />
      <PrimaryButton {...next} style={styles.next} />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    alignSelf: 'center',
    gap: 12,
    width: '100%',
    maxWidth: 720,
    paddingHorizontal: 16,
    paddingTop: 10,
  },
  other: { flex: 2, paddingHorizontal: 10 },
  next: { flex: 3 },
});
