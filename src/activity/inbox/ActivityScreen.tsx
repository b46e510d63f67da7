import { useState } from 'react';
import { useUid } from '@/services/session';
import { Page } from '@/shell/layout/Page';
import { ActivityFilters } from './ActivityFilters';
import { ActivityHeader } from './ActivityHeader';
import { ActivityList } from './ActivityList';
import { EVERYTHING } from './filters';

export function ActivityScreen() {
  const uid = useUid();
  const [filter, setFilter] = useState(EVERYTHING);
  return (
    <Page header={<ActivityHeader />}>
      <ActivityFilters selected={filter} onChange={setFilter} />
      <ActivityList key={uid} filter={filter} />
    </Page>
  );
}
