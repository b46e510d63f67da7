import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { InertView } from '@/platform/window/InertView';

interface Props {
  isWaiting: boolean;
  /** What shows meanwhile: the loader, or the failure. */
  cover: ReactNode;
  children: ReactNode;
}

/**
 * Keeps the room of its children while they wait for their data, so that nothing below moves when they show. Until then
 * they are unseen and out of reach. Controls also need `disabled`: on a phone a connected keyboard could still press them.
 */
export function KeptRoom({ isWaiting, cover, children }: Props) {
  return (
    <View style={styles.room}>
      <InertView inert={isWaiting}>
        <View style={isWaiting && styles.unseen}>{children}</View>
      </InertView>
      {isWaiting && <View style={styles.cover}>{cover}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flexDirection: 'row', alignItems: 'center' },
  unseen: { opacity: 0, pointerEvents: 'none' },
  // Lies over the children. With an absolute position, a cover that is higher than they are would run into what is below.
  cover: { width: '100%', marginLeft: '-100%' },
});
