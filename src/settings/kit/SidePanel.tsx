import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Tap } from '@/shell/controls/Tap';
import { useEscapeKey } from '@/shell/controls/useEscapeKey';
import { usePageBottom } from '@/shell/layout/Page';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  width: number;
  /** Stays in place above the scrolling content. */
  header: ReactNode;
  onClose: () => void;
  children: ReactNode;
}

/** A menu at the left edge, over a backdrop that closes it, as Escape does. */
export function SidePanel({ width, header, onClose, children }: Props) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { top, left } = useSafeAreaInsets();
  const paddingBottom = usePageBottom();
  useEscapeKey(onClose);
  const look = { backgroundColor: theme.background, borderColor: theme.border };
  return (
    <View style={styles.window}>
      <Tap
        label={t('close')}
        tabIndex={-1}
        onPress={onClose}
        pressedStyle={{}}
        style={[StyleSheet.absoluteFill, { backgroundColor: theme.scrim }]}
      />
      <View style={[styles.panel, look, { width, paddingTop: top, paddingLeft: left }]}>
        {header}
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={[styles.content, { paddingBottom }]}>
          {children}
        </ScrollView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  panel: { flex: 1, borderRightWidth: StyleSheet.hairlineWidth, boxShadow: '6px 0 24px rgba(0, 0, 0, 0.25)' },
  content: { gap: 16, padding: 16 },
});
