import type { ReactNode } from 'react';
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useTheme } from '@/shell/theme/useTheme';

/** Three copies of a placeholder, for a list that is loading. */
export function Skeletons({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <View role="progressbar" aria-label={uiText('Cargando...')} style={style}>
      {children}
      {children}
      {children}
    </View>
  );
}

/** A grey bar with round ends; a circle when it is as high as it is wide. */
export function Bone({ width, height = 11 }: { width: DimensionValue; height?: number }) {
  const { theme } = useTheme();
  return <View style={{ width, height, borderRadius: height / 2, backgroundColor: theme.border }} />;
}
