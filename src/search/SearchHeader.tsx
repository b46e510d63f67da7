import { memo, useContext, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { InertContext } from '@/platform/window/inertContext';
import { IconButton } from '@/shell/controls/IconButton';
import { SearchField } from '@/shell/controls/SearchField';
import { Tap } from '@/shell/controls/Tap';
import { useGoBack } from '@/shell/controls/useGoBack';
import { AppText } from '@/shell/text/AppText';

interface SearchHeaderProps {
  value: string;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
  onClear: () => void;
  onCancel: () => void;
}

export const SearchHeader = memo(function SearchHeader(props: SearchHeaderProps) {
  const { value, onChangeText, onSubmit, onClear, onCancel } = props;
  useUiLanguage();
  const { top, left, right } = useSafeAreaInsets();
  const goBack = useGoBack('/');
  const input = useRef<TextInputInstance>(null);
  // A page that opens with a query shows its results, which the keyboard would cover.
  const [opensEmpty] = useState(value === '');
  // Opened by its address, the page starts under the boot overlay. The field mounts anew when that lifts.
  const isCovered = useContext(InertContext);
  const clear = () => {
    onClear();
    requestAnimationFrame(() => input.current?.focus());
  };
  return (
    <View style={[styles.bar, { paddingTop: top + 8, paddingLeft: left + 4, paddingRight: right + 16 }]}>
      <IconButton icon="chevron-back" label="Volver" onPress={goBack} />
      <SearchField
        key={isCovered ? 'covered' : 'open'}
        ref={input}
        label="Buscar"
        autoFocus={opensEmpty}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={onSubmit}
        onClear={clear}
        style={styles.field}
      />
      <Tap label={uiText('Cancelar')} onPress={onCancel} style={styles.cancel}>
        <AppText phrase="Cancelar" variant="callout" weight="bold" color="accent" />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingBottom: 8 },
  field: { flex: 1, minWidth: 0 },
  cancel: { minHeight: 44, marginLeft: 8, justifyContent: 'center' },
});
