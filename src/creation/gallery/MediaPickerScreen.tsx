import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { addToLibrary, type GalleryAsset } from '@/platform/media/mediaLibrary';
import { reloadLoads } from '@/services/data/queryClient';
import { type Tab, Tabs } from '@/shell/controls/Tabs';
import { Page } from '@/shell/layout/Page';
import { STAGE } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { AccessPage } from '../AccessPage';
import { AlbumList } from './AlbumList';
import { GalleryGrid } from './GalleryGrid';
import { GalleryHeader } from './GalleryHeader';
import { SelectionPanel } from './SelectionPanel';
import { type GalleryFilter, type GallerySource, useGallery } from './useGallery';
import { useHandOn } from './useHandOn';

const SOURCES: readonly Tab<'recent' | 'favourites' | 'albums'>[] = [
  { key: 'recent', label: 'Recientes', icon: 'time-outline' },
  { key: 'favourites', label: 'Favoritos', icon: 'heart-outline' },
  { key: 'albums', label: 'Álbumes', icon: 'folder-outline' },
];

const FILTERS: readonly Tab<GalleryFilter>[] = [
  { key: 'all', label: 'Todo' },
  { key: 'videos', label: 'Videos' },
  { key: 'photos', label: 'Fotos' },
];

/** Lets the user choose one photo or video of the device. */
export function MediaPickerScreen() {
  const { theme, isDark } = useTheme();
  const [source, setSource] = useState<GallerySource>('recent');
  const [filter, setFilter] = useState<GalleryFilter>('all');
  const [selected, setSelected] = useState<GalleryAsset | null>(null);
  const [isListOpen, setListOpen] = useState(false);
  const { access, load, canAdd, albums } = useGallery(source, filter);
  const { isPreparing, handOn, importVideo } = useHandOn();
  const isRefused = access.granted === false;

  const chooseSource = (chosen: GallerySource) => {
    if (chosen !== source || isListOpen) setSelected(null);
    setSource(chosen);
    setListOpen(false);
  };

  const toggle = useCallback(
    (asset: GalleryAsset) => {
      if (!isPreparing) setSelected((current) => (current?.id === asset.id ? null : asset));
    },
    [isPreparing],
  );

  const addFiles = async () => {
    const added = await addToLibrary();
    reloadLoads('gallery');
    reloadLoads('albums');
    if (!added) return;
    setSource('recent');
    setFilter('all');
    setSelected(added);
  };

  const header = (
    <GalleryHeader
      title={typeof source === 'string' ? 'Recientes' : asWritten(source.title)}
      isListOpen={isListOpen}
      closeOnly={isRefused}
      isPreparing={isPreparing}
      onTitle={() => setListOpen(!isListOpen)}
      onImport={importVideo}
    />
  );

  return (
    <Page header={header} background={isDark ? STAGE : theme.background}>
      {isRefused ? (
        <AccessPage
          icon="images-outline"
          title="Accede a tu galería"
          text="Permite que Korvex muestre tus videos y fotos para crear publicaciones."
          allow={{ title: 'Permitir acceso', onPress: access.ask }}
          links={[{ title: 'Importar un video', onPress: importVideo }]}
        />
      ) : isListOpen ? (
        <AlbumList albums={albums} onChoose={chooseSource} onClose={() => setListOpen(false)} />
      ) : (
        <>
          <Tabs
            tabs={SOURCES}
            chosen={typeof source === 'string' ? source : 'albums'}
            onChoose={(key) => (key === 'albums' ? setListOpen(true) : chooseSource(key))}
          />
          <Tabs tabs={FILTERS} chosen={filter} onChoose={setFilter} look="line" />
          <View style={styles.grid}>
            <GalleryGrid load={load} selectedId={selected?.id} onPress={toggle} onAdd={canAdd ? addFiles : undefined} />
          </View>
          <SelectionPanel
            selected={selected}
            isPreparing={isPreparing}
            onClear={() => setSelected(null)}
            onImport={importVideo}
            onNext={() => selected && handOn(selected)}
          />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ grid: { flex: 1 } });
