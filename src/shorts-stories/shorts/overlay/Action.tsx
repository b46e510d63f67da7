import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { GLASS, SELECTED, textShadow } from '../shortStyles';

/** Four buttons above each other need this much. */
const COLUMN_HEIGHT = 520;

/** In a low window, such as that of a phone's browser held sideways, the buttons stand two by two. */
export function useLowWindow(): boolean {
  return useWindowDimensions().height < COLUMN_HEIGHT;
}

export function ActionColumn({ bottom, children }: { bottom: number; children: ReactNode }) {
  const place = useLowWindow() ? [styles.square, { bottom: bottom + 42 }] : { bottom: bottom + 115 };
  return <View style={[styles.column, place]}>{children}</View>;
}

interface ActionProps {
  icon: IconName;
  label: string;
  caption: Wording;
  /** Given only for a button that can be on or off. */
  selected?: boolean;
  onPress: () => unknown;
}

export function Action({ icon, label, caption, selected, onPress }: ActionProps) {
  return (
    <Tap label={uiText(label)} shows={uiText(caption)} aria-pressed={selected} onPress={onPress} style={styles.action}>
      <View style={[styles.bubble, selected && styles.selected]}>
        <Icon name={icon} size={27} color={selected ? SELECTED : ON_FILL} />
      </View>
      <AppText phrase={caption} variant="tiny" weight="bold" color="onFill" numberOfLines={1} style={styles.caption} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  column: { position: 'absolute', right: 12, width: 54, gap: 19 },
  square: { width: 54 + 19 + 54, flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  action: { width: 54, alignItems: 'center', gap: 4 },
  bubble: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: GLASS,
  },
  selected: { backgroundColor: 'rgba(72, 26, 168, 0.72)' },
  // Wider than the column, for the longer words of other languages.
  caption: { width: 74, maxWidth: 74, textAlign: 'center', ...textShadow },
});
