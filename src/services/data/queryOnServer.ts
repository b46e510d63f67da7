import { collection, getDocs, query, type WhereFilterOp, where } from 'firebase/firestore/lite';
import type { FieldName, RecordIn } from '@/records/kinds';
import { liteDb } from '@/shell/backend/liteFirestore';
import type { TopLevel } from './records';

/** "__name__" is the record's id. */
export type Condition = readonly [field: FieldName | '__name__', operator: WhereFilterOp, value: unknown];

/**
 * The records that meet all conditions, for reading very many at once. By the SDK's lite edition, which keeps nothing:
 * the full one tests each record against every open query and each query against its cache, which takes seconds for a
 * thousand. What comes back is for showing: the full SDK can't store its times and references.
 */
export async function queryOnServer<Name extends TopLevel>(
  name: Name,
  ...conditions: Condition[]
): Promise<RecordIn<Name>[]> {
  const constraints = conditions.map(([field, operator, value]) => where(field, operator, value));
  const { docs } = await getDocs(query(collection(liteDb, name), ...constraints));
  return docs.map((record) => ({ ...(record.data() as RecordIn<Name>), id: record.id }));
}
