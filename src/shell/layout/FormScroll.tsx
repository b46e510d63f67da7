import type { Ref } from 'react';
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

/** A page to type into: the field and the button below it can always be scrolled above the keyboard. */
export function FormScroll({ keyboardDismissMode, ...props }: Props) {
  return (
    // Android draws the app under the keyboard. On an iPhone the scroll view makes room by itself.
    <KeyboardAvoidingView behavior="padding" enabled={process.env.EXPO_OS === 'android'} style={styles.fill}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        // Browsers scroll to the field that gets the focus: it would lose it at once.
        keyboardDismissMode={process.env.EXPO_OS === 'web' ? 'none' : keyboardDismissMode}
        automaticallyAdjustKeyboardInsets
        {...props}
      />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
