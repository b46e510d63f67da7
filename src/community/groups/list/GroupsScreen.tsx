import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useUid } from '@/services/session';
import { SearchField } from '@/shell/controls/SearchField';
import { type Tab, Tabs } from '@/shell/controls/Tabs';
import { Page } from '@/shell/layout/Page';
import { GroupButton } from '@/widgets/groups/GroupButton';
import { GroupHeader } from '@/widgets/groups/GroupHeader';
import { GroupHero } from '../GroupHero';
import { GroupList } from '../GroupList';
import { SignInPrompt } from '../notices';
import { GroupCard } from './GroupCard';
import { type GroupsTab, useGroups } from './useGroups';

const TABS: readonly Tab<GroupsTab>[] = [
  { key: 'mine', label: 'Mis grupos' },
  { key: 'discover', label: 'Descubrir' },
];

const NO_GROUPS = {
  mine: 'Aquí aparecerán los grupos que crees o a los que te unas.',
  discover: 'Sé de los primeros en crear una comunidad en Korvex.',
};

export function GroupsScreen() {
  const router = useRouter();
  const uid = useUid();
  const [tab, setTab] = useState<GroupsTab>('mine');
  const [search, setSearch] = useState('');
  const { shown, loaded, refresh, startOver } = useGroups(tab, search);

  const header = (
    <>
      <GroupHero title="Tu comunidad, más cerca" text="Comparte ideas y reúne a tus seguidores en un espacio propio.">
        <GroupButton title="Crear grupo" icon="add" onPress={() => router.push('/groups/create')} />
      </GroupHero>
      <Tabs look="line" tabs={TABS} chosen={tab} onChoose={setTab} />
      <SearchField label="Buscar en estos grupos" value={search} onChangeText={setSearch} />
    </>
  );
  const footer = loaded && (
    <>
      {tab === 'discover' && loaded.more && (
        <GroupButton secondary title="Ver más" busy={loaded.next === 'loading'} onPress={loaded.more} />
      )}
      <GroupButton secondary title="Actualizar" icon="refresh" onPress={startOver} />
    </>
  );
  return (
    <Page header={<GroupHeader title="Grupos" />}>
      <GroupList
        load={shown}
        refresh={refresh}
        keyOf={(group) => group.id}
        renderRow={(group) => <GroupCard group={group} />}
        header={header}
        footer={footer}
        loading={uid ? undefined : <SignInPrompt />}
        empty={{ icon: 'people-outline', title: search ? 'No encontramos grupos con ese nombre.' : NO_GROUPS[tab] }}
      />
    </Page>
  );
}
