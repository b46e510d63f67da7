import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/shell/text/AppText';
import { Card } from './Card';
import { useMenuColors } from './useMenuColors';

interface Props {
  title: string;
  badge?: string;
  /** Shows the title as written instead of in capitals. */
  keepsCase?: boolean;
  destructive?: boolean;
  /** The rows are radio buttons. */
  isChoice?: boolean;
  children: ReactNode;
}

/** A title and a card of rows. Like all parts of the menus, it takes texts that are translated already. */
export function MenuSection({ title, badge, keepsCase, destructive, isChoice, children }: Props) {
  const colors = useMenuColors();
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <AppText
          role="heading"
          aria-level={2}
          variant={keepsCase ? 'note' : 'caption'}
          weight="bold"
          style={[
            styles.title,
            !keepsCase && styles.capitals,
            { color: destructive ? colors.danger : colors.secondaryText },
          ]}
        >
          {title}
        </AppText>
        {badge ? (
          <View style={[styles.badge, { backgroundColor: colors.accentSurface }]}>
            <AppText variant="tiny" weight="bold" color="accent">
              {badge}
            </AppText>
          </View>
        ) : null}
      </View>
      <Card destructive={destructive} {...(isChoice && { role: 'radiogroup', 'aria-label': title })}>
        {children}
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8, marginTop: 4 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, paddingHorizontal: 4 },
  title: { flexShrink: 1 },
  capitals: { textTransform: 'uppercase', letterSpacing: 0.6 },
  badge: { borderRadius: 10, paddingHorizontal: 8, paddingVertical: 2 },
});
