import { useIsFocused } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { GalleryAlbum } from '@/platform/media/mediaLibrary';
import { IconButton } from '@/shell/controls/IconButton';
import { useHardwareBack } from '@/shell/controls/useHardwareBack';
import { usePageBottom } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { ChoiceLine } from '../ChoiceLine';
import type { GallerySource } from './useGallery';

interface Props {
  albums: readonly GalleryAlbum[];
  onChoose: (source: GallerySource) => void;
  onClose: () => void;
}

export function AlbumList({ albums, onChoose, onClose }: Props) {
  useUiLanguage();
  useHardwareBack(onClose, useIsFocused());
  return (
    <ScrollView contentContainerStyle={[styles.list, { paddingBottom: usePageBottom() }]}>
      <View style={styles.head}>
        <AppText phrase="Álbumes" role="heading" variant="title" />
        <IconButton icon="close" label="Cerrar" onPress={onClose} />
      </View>
      <ChoiceLine icon="time-outline" title="Recientes" onPress={() => onChoose('recent')} />
      {albums.map((album) => (
        <ChoiceLine
          key={album.id}
          icon="folder-outline"
          title={asWritten(album.title)}
          detail={album.assetCount === 1 ? '1 archivo' : asWritten(`${album.assetCount} ${uiText('archivos')}`)}
          onPress={() => onChoose(album)}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { alignSelf: 'center', gap: 8, width: '100%', maxWidth: 760, paddingHorizontal: 16 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 8 },
});
