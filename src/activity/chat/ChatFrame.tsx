import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Page } from '@/shell/layout/Page';

interface Props {
  header: ReactNode;
  composer: ReactNode;
  children: ReactNode;
}

/** A conversation's page: the composer stays above the keyboard and the system's bar. */
export function ChatFrame({ header, composer, children }: Props) {
  const { bottom } = useSafeAreaInsets();
  return (
    <Page header={header}>
      {/* The keyboard covers the system's bar, so the room for that isn't needed above it. */}
      <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={-bottom} style={styles.column}>
        <View style={styles.body}>{children}</View>
        <View style={{ paddingBottom: bottom }}>{composer}</View>
      </KeyboardAvoidingView>
    </Page>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: 'center', width: '100%', maxWidth: 760 },
  body: { flex: 1, justifyContent: 'center' },
});
