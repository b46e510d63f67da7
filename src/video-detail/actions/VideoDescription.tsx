import { useLayoutEffect, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

const LINE_HEIGHT = 21;
const SHORT_LINES = 2;

/** Two lines of a text, and the rest at a press. */
export function VideoDescription({ description }: { description: string }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { fontScale } = useWindowDimensions();
  const [isLong, setIsLong] = useState(false);
  const [isOpen, setIsOpen] = useState(false);
  const words = useRef<HostInstance>(null);
  const shortHeight = SHORT_LINES * LINE_HEIGHT * fontScale;
  const measure = (height: number) => height > shortHeight + 1 && setIsLong(true);
  // Before it is first seen: a button that came later would push the page down.
  // biome-ignore lint/correctness/useExhaustiveDependencies: later changes are told by the layout.
  useLayoutEffect(() => {
    measure(words.current?.getBoundingClientRect().height ?? 0);
  }, []);
  const text = description.replace(/\s+/g, ' ').trim();
  if (!text) return null;

  return (
    <View style={[styles.box, { backgroundColor: theme.field }]}>
      {/* Measured whole and then cut. In a box of limited height a phone would measure no more than that height. */}
      <AppText
        ref={words}
        numberOfLines={isLong && !isOpen ? SHORT_LINES : undefined}
        onLayout={({ nativeEvent }) => measure(nativeEvent.layout.height)}
        variant="callout"
        style={styles.text}
      >
        {text}
      </AppText>
      {isLong && (
        <Tap
          label={isOpen ? t('see_less') : t('see_more')}
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={styles.toggle}
        >
          <AppText variant="note" weight="bold">
            {isOpen ? t('see_less') : t('see_more')}
          </AppText>
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginHorizontal: 16, marginTop: 16, paddingHorizontal: 14, paddingVertical: 12, borderRadius: 16 },
  text: { lineHeight: LINE_HEIGHT },
  toggle: { alignSelf: 'flex-start', marginTop: 4 },
});
