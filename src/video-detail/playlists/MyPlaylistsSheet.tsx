import { StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Icon } from '@/shell/icons/Icon';
import { PagedList } from '@/shell/lists/PagedList';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { ON_FILL } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import type { Load } from '@/state/load';
import { PlaylistItem } from './PlaylistItem';
import type { Playlist } from './playlists';

interface MyPlaylistsSheetProps {
  sheet: SheetState;
  playlists: Load<Playlist>;
  onCreatePlaylist: () => void;
  onPlay: (playlist: Playlist) => void;
  onDelete: (playlist: Playlist) => void;
}

const HEIGHTS = ['66%'] as const;

const NO_PLAYLISTS = {
  icon: 'list-outline',
  title: 'Aún no tienes playlists',
  text: 'Crea playlists para organizar tus videos favoritos.',
} as const;

export function MyPlaylistsSheet({ sheet, playlists, onCreatePlaylist, onPlay, onDelete }: MyPlaylistsSheetProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const openMenu = (playlist: Playlist) =>
    showAlert(asWritten(playlist.name), '', [
      { text: 'Reproducir', onPress: () => onPlay(playlist) },
      { text: 'Eliminar playlist', style: 'destructive', onPress: () => onDelete(playlist) },
      { text: 'Cancelar', style: 'cancel' },
    ]);
  return (
    <Sheet
      sheet={sheet}
      label={uiText('Mis playlists')}
      snapPoints={HEIGHTS}
      scrolls
      footer={<PrimaryButton title="Crear playlist" icon="add" onPress={onCreatePlaylist} />}
    >
      <View style={styles.header}>
        <OptionsHeader title="Mis playlists" onClose={() => sheet.close()} />
      </View>
      {playlists.state === 'loading' ? (
        <VeskLoader label={uiText('Cargando playlists...')} style={styles.loading} />
      ) : (
        <PagedList
          load={playlists}
          keyOf={({ id }) => id}
          renderItem={({ item }) => (
            <PlaylistItem
              playlist={item}
              onPress={() => onPlay(item)}
              end={
                <>
                  <Tap
                    label={`${uiText('Reproducir')}: ${item.name}`}
                    onPress={() => onPlay(item)}
                    style={[styles.play, { backgroundColor: theme.primary }]}
                  >
                    <Icon name="play" size={18} color={ON_FILL} />
                  </Tap>
                  <Tap label={`${uiText('Opciones')}: ${item.name}`} onPress={() => openMenu(item)} style={styles.menu}>
                    <Icon name="ellipsis-vertical" size={20} color={theme.secondaryText} />
                  </Tap>
                </>
              }
            />
          )}
          empty={NO_PLAYLISTS}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 16 },
  loading: { marginTop: 48 },
  play: { width: 38, height: 38, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  menu: { width: 36, height: 44, alignItems: 'center', justifyContent: 'center' },
});
