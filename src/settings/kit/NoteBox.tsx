import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { rowStyles } from './Card';
import { useMenuColors } from './useMenuColors';

interface Props {
  icon?: IconName;
  title?: string;
  text: string;
  isError?: boolean;
}

/** A remark on a tinted background. */
export function NoteBox({ icon = 'information-circle-outline', title, text, isError }: Props) {
  const colors = useMenuColors();
  return (
    <View style={[styles.box, { backgroundColor: isError ? colors.dangerTint : colors.accentSurface }]}>
      <Icon name={icon} size={20} color={isError ? colors.danger : colors.accent} />
      <View style={rowStyles.texts}>
        {title ? (
          <AppText variant="callout" weight="bold">
            {title}
          </AppText>
        ) : null}
        <AppText variant="callout" style={{ color: isError ? colors.danger : colors.muted }}>
          {text}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ box: { flexDirection: 'row', gap: 12, padding: 14, borderRadius: 16 } });
