import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppText } from '@/shell/text/AppText';

interface PillProps {
  /** Shown as it is. */
  text: string;
  fill: string;
  ink: string;
  style?: StyleProp<ViewStyle>;
}

/** A small label on a rounded fill. */
export function Pill({ text, fill, ink, style }: PillProps) {
  return (
    <View style={[styles.pill, { backgroundColor: fill }, style]}>
      <AppText variant="tiny" weight="bold" centered style={{ color: ink }}>
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({ pill: { paddingHorizontal: 9, paddingVertical: 4, borderRadius: 12 } });
