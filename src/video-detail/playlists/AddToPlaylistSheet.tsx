import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { useWorking } from '@/shell/controls/useWorking';
import { Icon } from '@/shell/icons/Icon';
import { PagedList } from '@/shell/lists/PagedList';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { Load } from '@/state/load';
import { PlaylistItem } from './PlaylistItem';
import type { Playlist } from './playlists';

interface AddToPlaylistSheetProps {
  sheet: SheetState;
  playlists: Load<Playlist>;
  onCreatePlaylist: () => void;
  onSave: (playlistId: string) => Promise<void>;
}

const HEIGHTS = ['62%'] as const;

/** Asks into which playlist a video goes. */
export function AddToPlaylistSheet({ sheet, playlists, onCreatePlaylist, onSave }: AddToPlaylistSheetProps) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const [chosen, setChosen] = useState('');
  const { working, run } = useWorking(() => onSave(chosen));
  return (
    <Sheet
      sheet={sheet}
      label={t('add_to_playlist')}
      snapPoints={HEIGHTS}
      scrolls
      locked={working}
      onClose={() => setChosen('')}
      footer={<PrimaryButton title={t('done')} busy={working} disabled={!chosen} onPress={run} />}
    >
      <View style={styles.header}>
        <OptionsHeader title={t('add_to_playlist')} onClose={() => sheet.close()} closeDisabled={working} />
      </View>
      <PagedList
        load={playlists}
        keyOf={({ id }) => id}
        extraData={chosen}
        header={<CreateRow disabled={working} onPress={onCreatePlaylist} />}
        renderItem={({ item }) => (
          <PlaylistItem
            playlist={item}
            role="radio"
            aria-checked={item.id === chosen}
            onPress={() => !working && setChosen(item.id)}
            end={
              <Icon
                name={item.id === chosen ? 'checkmark-circle' : 'ellipse-outline'}
                size={26}
                color={item.id === chosen ? theme.primary : theme.secondaryText}
              />
            }
          />
        )}
        empty={{ icon: 'list-outline', title: t('no_playlists'), text: t('create_playlist_to_save') }}
      />
    </Sheet>
  );
}

function CreateRow({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  return (
    <Tap
      label={t('create_new_playlist')}
      disabled={disabled}
      onPress={onPress}
      style={[styles.create, disabled && styles.disabled]}
    >
      <View style={[styles.tile, { backgroundColor: theme.accentTint }]}>
        <Icon name="add" size={24} color={theme.accent} />
      </View>
      <AppText weight="semibold" style={styles.createText}>
        {t('create_new_playlist')}
      </AppText>
      <Icon name="chevron-forward" size={18} color={theme.secondaryText} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 16 },
  create: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingHorizontal: 16 },
  disabled: { opacity: 0.45 },
  tile: { width: 48, height: 48, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  createText: { flex: 1 },
});
