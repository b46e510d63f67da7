import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/shell/controls/Button';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { MUTED_TEXT, SELECTED } from '../shortStyles';

interface StateCardProps {
  icon: IconName;
  title: string;
  text?: string;
  /** Only a card with an action takes touches. */
  action?: { title: string; onPress: () => void };
  children?: ReactNode;
}

/** Says in the middle of the page why the short doesn't play. */
export function StateCard({ icon, title, text, action, children }: StateCardProps) {
  return (
    <View style={[styles.middle, action ? styles.touchable : styles.untouchable]}>
      <View role="status" style={styles.card}>
        <Icon name={icon} size={30} color={SELECTED} />
        <AppText phrase={title} weight="bold" color="onFill" centered />
        {text ? <AppText phrase={text} variant="note" centered style={styles.text} /> : null}
        {action && <PrimaryButton {...action} style={styles.action} />}
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 72 },
  touchable: { pointerEvents: 'box-none' },
  untouchable: { pointerEvents: 'none' },
  card: {
    maxWidth: 300,
    alignItems: 'center',
    gap: 6,
    padding: 20,
    borderRadius: 22,
    backgroundColor: 'rgba(16, 16, 22, 0.88)',
  },
  text: { color: MUTED_TEXT },
  action: { marginTop: 8, minHeight: 44 },
});
