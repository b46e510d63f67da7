import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Chip } from '@/shell/controls/Chip';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { FIRST_TYPES, PROFILE_TYPES } from './profileTypes';

interface Props {
  selected: readonly string[];
  error?: string | undefined;
  disabled: boolean;
  onToggle: (id: string) => void;
}

export function ProfileTypePicker({ selected, error, disabled, onToggle }: Props) {
  const { theme } = useTheme();
  const [showsAll, setShowsAll] = useState(false);
  const visible = showsAll ? PROFILE_TYPES : PROFILE_TYPES.slice(0, FIRST_TYPES);
  const accent = theme.accent;
  const more = uiText(showsAll ? 'Ver menos' : 'Ver más');
  return (
    <View>
      <AppText
        phrase="¿Qué quieres mostrar en tu perfil?"
        role="heading"
        aria-level={2}
        weight="bold"
        style={styles.title}
      />
      <AppText
        phrase="Elige las opciones que mejor representan tu contenido."
        variant="note"
        color="secondaryText"
        style={styles.subtitle}
      />
      <View style={styles.chips}>
        {visible.map(({ id, label, icon, selectedIcon }) => {
          const isSelected = selected.includes(id);
          return (
            <Chip
              key={id}
              role="checkbox"
              label={label}
              icon={isSelected ? selectedIcon : icon}
              chosen={isSelected}
              disabled={disabled}
              onPress={() => onToggle(id)}
            />
          );
        })}
      </View>
      <View style={styles.foot}>
        <Tap
          label={more}
          aria-expanded={showsAll}
          disabled={disabled}
          onPress={() => setShowsAll(!showsAll)}
          style={styles.more}
        >
          <AppText variant="callout" weight="bold" color="accent">
            {more}
          </AppText>
          <Icon name={showsAll ? 'chevron-up' : 'chevron-down'} size={16} color={accent} />
        </Tap>
        {selected.length > 0 && (
          <AppText variant="note" color="secondaryText">
            {selected.length === 1
              ? uiText('1 opción seleccionada')
              : uiText('{{value0}} opciones seleccionadas', { value0: selected.length })}
          </AppText>
        )}
      </View>
      {error && <AppText phrase={error} role="alert" variant="caption" color="dangerText" />}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 16, lineHeight: 22 },
  subtitle: { marginTop: 4, marginBottom: 14 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 9 },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44, marginTop: 4 },
  more: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
