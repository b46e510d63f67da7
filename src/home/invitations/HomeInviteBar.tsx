import { useIsFocused } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useBottomRoom } from '@/shell/layout/bottomRoom';
import { CompactInviteCard } from './HomeInviteCard';
import { useInviteBar } from './useInviteBar';

/** An invitation that floats above the tab bar for a moment. */
export function HomeInviteBar({ enabled }: { enabled: boolean }) {
  const { isShown, hide } = useInviteBar(useIsFocused() && enabled);
  const bottom = useBottomRoom();
  if (!isShown) return null;
  return (
    <View style={[styles.bar, { bottom }]}>
      <CompactInviteCard onClose={hide} />
    </View>
  );
}

const styles = StyleSheet.create({ bar: { position: 'absolute', zIndex: 89, left: 16, right: 16 } });
