import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { useMenuColors } from './useMenuColors';

interface Props {
  icon: IconName;
  size?: number;
  destructive?: boolean;
}

export function IconTile({ icon, size = 38, destructive }: Props) {
  const colors = useMenuColors();
  const backgroundColor = destructive ? colors.dangerTint : colors.accentSurface;
  return (
    <View style={[styles.tile, { width: size, height: size, borderRadius: size * 0.32, backgroundColor }]}>
      <Icon name={icon} size={Math.round(size * 0.52)} color={destructive ? colors.danger : colors.accent} />
    </View>
  );
}

const styles = StyleSheet.create({ tile: { alignItems: 'center', justifyContent: 'center' } });
