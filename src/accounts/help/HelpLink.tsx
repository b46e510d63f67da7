import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';

interface Props {
  title: string;
  disabled: boolean;
  onPress: () => void;
}

/** A quiet way back to an earlier step. */
export function HelpLink({ title, disabled, onPress }: Props) {
  return (
    <Tap role="link" label={uiText(title)} disabled={disabled} onPress={onPress} style={styles.link}>
      <AppText phrase={title} variant="callout" weight="semibold" color="secondaryText" />
    </Tap>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
