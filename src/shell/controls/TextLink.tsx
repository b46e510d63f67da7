import { StyleSheet } from 'react-native';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { AppText } from '../text/AppText';
import { Tap } from './Tap';

interface Props {
  title: Wording;
  onPress: () => unknown;
  /** For links over a picture. */
  color?: string;
}

/** A button that is only its words, as beneath a notice. */
export function TextLink({ title, onPress, color }: Props) {
  useUiLanguage();
  return (
    <Tap label={uiText(title)} onPress={onPress} style={styles.link}>
      <AppText
        phrase={title}
        variant="callout"
        weight="bold"
        color="accent"
        centered
        style={color ? { color } : null}
      />
    </Tap>
  );
}

const styles = StyleSheet.create({ link: { minHeight: 44, paddingHorizontal: 12, justifyContent: 'center' } });
