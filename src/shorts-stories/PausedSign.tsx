import { View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import { ON_FILL } from '@/shell/theme/palettes';
import { GLASS } from './shorts/shortStyles';

/** Stands in the middle of a paused video. */
export function PausedSign({ size }: { size: number }) {
  const bubble = { width: size, height: size, borderRadius: size / 2, backgroundColor: GLASS } as const;
  return (
    <View style={[bubble, { alignItems: 'center', justifyContent: 'center' }]}>
      <Icon name="play" size={size * 0.46} color={ON_FILL} style={{ marginLeft: size * 0.06 }} />
    </View>
  );
}
