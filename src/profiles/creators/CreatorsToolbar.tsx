import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { Sheet } from '@/shell/sheets/Sheet';
import { useSheet } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { CreatorFilter } from './selectCreators';

const SCOPES = { all: 'Todos', new: 'Por descubrir', following: 'Siguiendo' };
const SORTS = { followers: 'Más seguidores', views: 'Más vistos' };

interface CreatorsToolbarProps {
  filter: CreatorFilter;
  onChoose: (choice: Partial<CreatorFilter>) => void;
}

export function CreatorsToolbar({ filter, onChoose }: CreatorsToolbarProps) {
  const isNarrowed = filter.scope !== 'all';
  return (
    <View style={styles.toolbar}>
      <ChoiceButton
        icon="options-outline"
        label={isNarrowed ? SCOPES[filter.scope] : 'Filtros'}
        isActive={isNarrowed}
        title="Filtros"
        options={SCOPES}
        chosen={filter.scope}
        onChoose={(scope) => onChoose({ scope })}
      />
      <ChoiceButton
        icon="swap-vertical-outline"
        label={SORTS[filter.sort]}
        title="Ordenar por"
        options={SORTS}
        chosen={filter.sort}
        onChoose={(sort) => onChoose({ sort })}
      />
    </View>
  );
}

interface ChoiceButtonProps<Key extends string> {
  icon: IconName;
  label: string;
  isActive?: boolean;
  /** Of the sheet. */
  title: string;
  options: Record<Key, string>;
  chosen: Key;
  onChoose: (key: Key) => void;
}

/** A button that opens a sheet with a few options to choose from. */
function ChoiceButton<Key extends string>(props: ChoiceButtonProps<Key>) {
  const { icon, label, isActive, title, options, chosen, onChoose } = props;
  useUiLanguage();
  const { theme } = useTheme();
  const sheet = useSheet();
  const color = isActive ? 'accent' : 'text';
  const choose = (key: Key) => {
    onChoose(key);
    sheet.close();
  };
  return (
    <>
      <Tap label={uiText(label)} onPress={sheet.present} style={styles.button}>
        <Icon name={icon} size={18} color={theme[color]} />
        <AppText phrase={label} variant="callout" weight="semibold" color={color} />
      </Tap>
      <Sheet sheet={sheet} label={uiText(title)}>
        <OptionsHeader title={title} onClose={() => sheet.close()} />
        <View role="radiogroup" aria-label={uiText(title)}>
          {(Object.keys(options) as Key[]).map((key) => (
            <Tap
              key={key}
              role="radio"
              label={uiText(options[key])}
              aria-checked={key === chosen}
              onPress={() => choose(key)}
              style={[styles.option, { borderColor: theme.border }]}
            >
              <AppText phrase={options[key]} weight="semibold" />
              <Icon
                name={key === chosen ? 'checkmark-circle' : 'ellipse-outline'}
                color={key === chosen ? theme.accent : theme.secondaryText}
              />
            </Tap>
          ))}
        </View>
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingHorizontal: 16 },
  button: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 6, minHeight: 44 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
});
