import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Wording } from '@/i18n/uiText';
import { SwitchRow } from '@/shell/controls/SwitchRow';
import { TextField } from '@/shell/controls/TextField';
import type { IconName } from '@/shell/icons/iconFont';
import { ChipGroup } from '../ChipGroup';
import { ChoiceLine } from '../ChoiceLine';
import { CREATE_TAB_CATEGORIES, CREATE_TAB_SUBCATEGORIES, MUSIC, type TabChoices } from './tabForm';

const VISIBILITIES = [
  { id: 'public', label: 'Público' },
  { id: 'private', label: 'Solo yo' },
] as const;

const named = (names: readonly string[]) => names.map((name) => ({ id: name, label: name }));

interface Props {
  form: TabChoices;
  isBusy: boolean;
  onEdit: (change: Partial<TabChoices>) => void;
}

export function TabSettings({ form, isBusy, onEdit }: Props) {
  const subcategories = CREATE_TAB_SUBCATEGORIES[form.category];
  return (
    <View style={styles.settings}>
      <Dropdown
        icon="grid-outline"
        title="Categoría"
        choices={named(CREATE_TAB_CATEGORIES)}
        chosen={form.category}
        onChoose={(category) => onEdit({ category, subcategory: '' })}
      />
      {subcategories && (
        <Dropdown
          icon="pricetag-outline"
          title="Subcategoría"
          placeholder="Selecciona una subcategoría"
          choices={named(subcategories)}
          chosen={form.subcategory}
          onChoose={(subcategory) => onEdit({ subcategory })}
        />
      )}
      {form.category === MUSIC && (
        <TextField
          label="Artista (opcional)"
          hideLabel
          icon="musical-notes-outline"
          placeholder="Artista (opcional)"
          value={form.artist}
          onChangeText={(artist) => onEdit({ artist })}
          editable={!isBusy}
        />
      )}
      <Dropdown
        icon={form.visibility === 'public' ? 'earth-outline' : 'lock-closed-outline'}
        title="Quién puede ver este video"
        choices={VISIBILITIES}
        chosen={form.visibility}
        onChoose={(visibility) => onEdit({ visibility })}
      />
      <SwitchRow
        icon="chatbubble-outline"
        title="Permitir comentarios"
        value={form.commentsEnabled}
        onChange={(commentsEnabled) => onEdit({ commentsEnabled })}
      />
      <SwitchRow
        icon="download-outline"
        title="Permitir guardar"
        value={form.downloadsEnabled}
        onChange={(downloadsEnabled) => onEdit({ downloadsEnabled })}
      />
    </View>
  );
}

interface DropdownProps<Id> {
  icon: IconName;
  title: string;
  /** Stands under the title while nothing is chosen. */
  placeholder?: string;
  choices: readonly { id: Id; label: Wording }[];
  chosen: Id;
  onChoose: (id: Id) => void;
}

/** A line that names what is chosen. It opens the choices under itself, and a choice closes them. */
function Dropdown<Id extends string>({ icon, title, placeholder, choices, chosen, onChoose }: DropdownProps<Id>) {
  const [isOpen, setOpen] = useState(false);
  const detail = choices.find(({ id }) => id === chosen)?.label ?? placeholder;
  const choose = (id: Id) => {
    onChoose(id);
    setOpen(false);
  };
  return (
    <>
      <ChoiceLine icon={icon} title={title} detail={detail} expanded={isOpen} onPress={() => setOpen(!isOpen)} />
      {isOpen && <ChipGroup label={title} choices={choices} chosen={chosen} onChoose={choose} />}
    </>
  );
}

const styles = StyleSheet.create({ settings: { gap: 10 } });
