import { type Href, useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { FittedText } from '@/shell/text/FittedText';
import { rowStyles } from './Card';
import { IconTile } from './IconTile';
import { useMenuColors } from './useMenuColors';

type Props = {
  icon: IconName;
  title: string;
  subtitle?: string;
  /** The current setting. It stands under the title, where a long one has room. */
  value?: string;
  /** A short text before the chevron. */
  rightText?: string;
  destructive?: boolean;
  busy?: boolean;
} & ({ path: Href } | { onPress: () => unknown });

/** An entry of a menu. It opens `path` on top of the current page, or calls `onPress`. */
export function MenuItem(props: Props) {
  const { icon, title, subtitle, value, rightText, destructive, busy } = props;
  const colors = useMenuColors();
  const router = useRouter();
  return (
    <Tap
      label={[title, subtitle, value, rightText].filter(Boolean).join(', ')}
      namedByContent
      onPress={'path' in props ? () => router.push(props.path) : props.onPress}
      busy={busy}
      style={[rowStyles.row, busy && styles.busy]}
    >
      <IconTile icon={icon} destructive={destructive} />
      <View style={rowStyles.texts}>
        <AppText weight="semibold" numberOfLines={2} style={destructive && { color: colors.danger }}>
          {title}
        </AppText>
        {subtitle ? (
          <AppText variant="note" color="secondaryText" numberOfLines={2}>
            {subtitle}
          </AppText>
        ) : null}
        {value ? (
          <AppText variant="note" weight="medium" color="accent">
            {value}
          </AppText>
        ) : null}
      </View>
      {rightText ? (
        <FittedText variant="note" color="secondaryText" style={styles.rightText}>
          {rightText}
        </FittedText>
      ) : null}
      <Icon name="chevron-forward" size={17} color={colors.secondaryText} />
    </Tap>
  );
}

const styles = StyleSheet.create({ busy: { opacity: 0.5 }, rightText: { maxWidth: 95 } });
