import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Wording } from '@/i18n/uiText';
import { AppText } from '@/shell/text/AppText';

interface SectionHeadingProps {
  title: Wording;
  subtitle?: Wording;
  icon?: ReactNode;
  /** At the right end. */
  children?: ReactNode;
}

export function SectionHeading({ title, subtitle, icon, children }: SectionHeadingProps) {
  return (
    <View style={styles.heading}>
      <View style={styles.titles}>
        <View style={styles.line}>
          {icon}
          <AppText role="heading" aria-level={2} variant="heading" phrase={title} style={styles.title} />
        </View>
        {subtitle && <AppText variant="caption" color="secondaryText" phrase={subtitle} />}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 4 },
  titles: { flex: 1, gap: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flexShrink: 1 },
});
