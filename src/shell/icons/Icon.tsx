import { memo, useEffect } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { useStore } from '@/state/Store';
import { ICON_FAMILY, type IconName, iconFontReady, iconGlyph, loadIconFont } from './iconFont';

interface IconProps {
  name: IconName;
  size?: number;
  color: string;
  style?: StyleProp<TextStyle>;
}

/** A glyph of the icon font. It keeps its size while the font loads and is hidden from screen readers. */
export const Icon = memo(function Icon({ name, size = 24, color, style }: IconProps) {
  const ready = useStore(iconFontReady);
  useEffect(loadIconFont, []);
  const box = { fontFamily: ICON_FAMILY, fontSize: size, lineHeight: size, width: size, height: size, color };
  return (
    <Text aria-hidden importantForAccessibility="no" allowFontScaling={false} selectable={false} style={[box, style]}>
      {ready ? iconGlyph(name) : ''}
    </Text>
  );
});
