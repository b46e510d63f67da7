import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/shell/controls/Button';
import { LineField } from '../parts/NoteField';

export function AccountSearch({ busy, onSearch }: { busy: boolean; onSearch: (search: string) => void }) {
  const [typed, setTyped] = useState('');
  const search = () => onSearch(typed.trim());
  return (
    <View style={styles.row}>
      <LineField
        label="Buscar por correo, usuario o ID"
        value={typed}
        onChangeText={setTyped}
        returnKeyType="search"
        onSubmitEditing={search}
        style={styles.field}
      />
      <PrimaryButton title="Buscar" disabled={busy} onPress={search} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 }, field: { flex: 1 } });
