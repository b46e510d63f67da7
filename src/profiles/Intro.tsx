import { StyleSheet, View } from 'react-native';
import type { Wording } from '@/i18n/uiText';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

/** What a list of people says about itself, above its search box. */
export function Intro({ icon, title, text }: { icon?: IconName; title: Wording; text: Wording }) {
  const { theme } = useTheme();
  return (
    <View style={styles.intro}>
      {icon && (
        <View style={[styles.tile, { backgroundColor: theme.accentTint }]}>
          <Icon name={icon} size={22} color={theme.accent} />
        </View>
      )}
      <View style={styles.texts}>
        <AppText role="heading" phrase={title} variant={icon ? 'heading' : 'title'} />
        <AppText phrase={text} variant="callout" color="secondaryText" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  intro: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  tile: { width: 46, height: 46, borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, gap: 2 },
});
