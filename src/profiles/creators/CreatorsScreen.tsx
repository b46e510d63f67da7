import type { FlashListRef } from '@shopify/flash-list';
import { useCallback, useRef, useState } from 'react';
import { Keyboard, StyleSheet, type TextInputInstance, View } from 'react-native';
import { onPersonScroll } from '@/platform/input/personScroll';
import type { UserRecord } from '@/records/user';
import { SecondaryButton } from '@/shell/controls/Button';
import { IconButton } from '@/shell/controls/IconButton';
import { SearchField } from '@/shell/controls/SearchField';
import { Tabs } from '@/shell/controls/Tabs';
import { Page, usePageBottom } from '@/shell/layout/Page';
import { PagedList } from '@/shell/lists/PagedList';
import { Intro } from '../Intro';
import { CreatorCard } from './CreatorCard';
import { CreatorsToolbar } from './CreatorsToolbar';
import { type CreatorFilter, categoryOptions, NO_FILTER } from './selectCreators';
import { useCreators } from './useCreators';

/** The directory of everybody else, to search, filter and follow. */
export function CreatorsScreen() {
  const [filter, setFilter] = useState(NO_FILTER);
  const { load, refresh, countFollow, paging } = useCreators(filter);
  const searchBox = useRef<TextInputInstance>(null);
  const list = useRef<FlashListRef<UserRecord>>(null);

  const choose = (choice: Partial<CreatorFilter>) => {
    setFilter((before) => ({ ...before, ...choice }));
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  const renderCard = useCallback(
    ({ item }: { item: UserRecord }) => <CreatorCard creator={item} onFollowChanged={countFollow} />,
    [countFollow],
  );
  const moreButton = paging?.more && (
    <SecondaryButton
      title={paging.next === 'error' ? 'Reintentar' : 'Cargar más'}
      busy={paging.next === 'loading'}
      onPress={paging.more}
      style={styles.more}
    />
  );

  return (
    <Page
      title="Creadores destacados"
      end={<IconButton icon="search-outline" label="Buscar" onPress={() => searchBox.current?.focus()} />}
    >
      <View style={styles.head}>
        <Intro icon="sparkles" title="Descubre creadores en Korvex" text="Encuentra tu próxima comunidad" />
        <SearchField
          ref={searchBox}
          label="Nombre o usuario"
          clearLabel="Limpiar"
          value={filter.term}
          onChangeText={(term) => choose({ term })}
        />
      </View>
      <Tabs tabs={categoryOptions} chosen={filter.category} onChoose={(category) => choose({ category })} />
      <CreatorsToolbar filter={filter} onChoose={choose} />
      <PagedList
        ref={list}
        load={load}
        refresh={refresh}
        keyOf={(creator) => creator.id}
        renderItem={renderCard}
        empty={{
          icon: 'people-outline',
          title: 'No hay resultados',
          text: 'Prueba con otro nombre o categoría',
          action: { title: 'Limpiar', onPress: () => choose(NO_FILTER) },
        }}
        footer={moreButton}
        {...onPersonScroll(Keyboard.dismiss)}
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={{ paddingBottom: usePageBottom() }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  head: { gap: 14, paddingHorizontal: 16, paddingTop: 14, paddingBottom: 4 },
  more: { alignSelf: 'center', minWidth: 180, marginTop: 8 },
});
