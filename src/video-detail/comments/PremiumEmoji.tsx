import { memo, useId } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Defs, Ellipse, LinearGradient, RadialGradient, Stop } from 'react-native-svg';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { GRADIENTS, SHAPES } from './emojiShapes';
import { premiumEmoji } from './premiumEmojis';

/** Draws nothing for an id that names no premium emoji. */
export const PremiumEmoji = memo(function PremiumEmoji({ id, size = 62 }: { id: unknown; size?: number }) {
  // In a browser all drawings of a page share one set of gradient names.
  const prefix = useId().replace(/[^a-z0-9]/gi, '');
  useUiLanguage();
  const emoji = premiumEmoji(id);
  if (!emoji) return null;
  const paint = (gradient: string) => `url(#${prefix}${gradient})`;
  return (
    <View accessible role="img" aria-label={uiText(emoji.title)} style={{ width: size, height: size }}>
      <Svg width={size} height={size} viewBox="0 0 96 96">
        <Defs>
          <RadialGradient id={`${prefix}glow`}>
            <Stop offset={0} stopColor={emoji.color} stopOpacity={0.2} />
            <Stop offset={1} stopColor={emoji.color} stopOpacity={0} />
          </RadialGradient>
          {Object.entries(GRADIENTS).map(([name, stops]) => (
            <LinearGradient key={name} id={prefix + name} x1="0" y1="0" x2="1" y2="1">
              {stops.map(([offset, color]) => (
                <Stop key={offset} offset={offset} stopColor={color} />
              ))}
            </LinearGradient>
          ))}
        </Defs>
        <Circle cx={48} cy={50} r={45} fill={paint('glow')} />
        <Ellipse cx={48} cy={85} rx={21} ry={3} fill="#301760" opacity={0.12} />
        {SHAPES[emoji.id](paint)}
      </Svg>
    </View>
  );
});
