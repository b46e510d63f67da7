import { StyleSheet, View } from 'react-native';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { rowStyles } from './Card';
import { IconTile } from './IconTile';

/** A paragraph of a card, under its title. */
export function TextBlock({ icon, title, text }: { icon: IconName; title?: string; text: string }) {
  return (
    <View style={[rowStyles.row, styles.block]}>
      <IconTile icon={icon} />
      <View style={rowStyles.texts}>
        {title ? <AppText weight="bold">{title}</AppText> : null}
        <AppText variant="callout" color="secondaryText">
          {text}
        </AppText>
      </View>
    </View>
  );
}

/** Something that is forbidden or will be lost, behind a red cross. */
export function CrossedRow({ text }: { text: string }) {
  return (
    <View style={[rowStyles.row, styles.crossed]}>
      <IconTile icon="close" size={28} destructive />
      <AppText variant="callout" color="secondaryText" style={rowStyles.texts}>
        {text}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'flex-start', paddingVertical: 14 },
  crossed: { minHeight: 50 },
});
