import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { usePeople } from '@/services/people/usePeople';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { Card, rowStyles } from '../kit/Card';
import { IconTile } from '../kit/IconTile';
import { useMenuColors } from '../kit/useMenuColors';
import type { SafetySection } from './safetySections';

interface Props {
  section: SafetySection;
  /** Missing until the list is known. */
  ids?: readonly string[];
  disabled: boolean;
  savingId?: string;
  onUndo: (id: string) => void;
}

export function SafetyListCard({ section, ids, disabled, savingId, onUndo }: Props) {
  useUiLanguage();
  const colors = useMenuColors();
  const { people, isReading } = usePeople(ids ?? [], section.list === 'blockedUsers');
  // Until the names have been read the list shows as loading, not with the ids.
  const known = isReading && people.size === 0 ? undefined : ids;

  const entries = known?.map((id) => {
    const text = uiText(id === savingId ? 'Guardando...' : section.label);
    const person = people.get(id);
    const look = { backgroundColor: colors.accentSurface, opacity: disabled && id !== savingId ? 0.5 : 1 };
    return (
      <View key={id} style={rowStyles.row}>
        <View style={rowStyles.texts}>
          <AppText weight="semibold" numberOfLines={1}>
            {person?.name || id}
          </AppText>
          <AppText
            phrase={person?.username ? asWritten(`@${person.username}`) : section.title}
            variant="caption"
            color="secondaryText"
            numberOfLines={1}
          />
        </View>
        <Tap label={text} disabled={disabled} onPress={() => onUndo(id)} style={[styles.button, look]}>
          <AppText variant="note" weight="bold" color="accent" centered>
            {text}
          </AppText>
        </Tap>
      </View>
    );
  });
  const placeholder = (
    <View style={rowStyles.row}>
      {known ? <AppText phrase={section.empty} variant="callout" color="secondaryText" /> : <VeskLoader />}
    </View>
  );

  return (
    <Card role="group" aria-label={uiText(section.title)}>
      <View style={rowStyles.row}>
        <IconTile icon={section.icon} />
        <AppText phrase={section.title} role="heading" aria-level={2} weight="bold" style={rowStyles.texts} />
        <AppText weight="bold" color="secondaryText">
          {ids?.length ?? 0}
        </AppText>
      </View>
      {entries?.length ? entries : placeholder}
    </Card>
  );
}

const styles = StyleSheet.create({
  button: { maxWidth: '50%', minHeight: 44, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 14 },
});
