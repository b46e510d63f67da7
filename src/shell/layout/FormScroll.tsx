import type { ReactNode, Ref } from 'react';
import {
  KeyboardAvoidingView,
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  StyleSheet,
} from 'react-native';

interface Props extends ScrollViewProps {
  ref?: Ref<ScrollViewInstance>;
}

/** A scroll view for forms: the focused field and the button below it can always be scrolled above the keyboard. */
export function FormScroll(props: Props) {
  return (
    <AboveKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled" automaticallyAdjustKeyboardInsets {...props} />
    </AboveKeyboard>
  );
}

/** Android draws the app under the keyboard. On an iPhone `automaticallyAdjustKeyboardInsets` makes the room. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  return (
    <KeyboardAvoidingView behavior="padding" enabled={process.env.EXPO_OS === 'android'} style={styles.fill}>
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
