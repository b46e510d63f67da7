import { uiText } from '@/i18n/uiText';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import { listOf, textOf } from '@/records/fields';
import { NAMES, nameOf, PICTURES } from '@/records/readers';
import type { UserFields } from '@/records/user';

/** What the menus know of the signed-in user. */
export interface OwnAccount {
  /** Null when the user has none; undefined while it loads and after a failure. */
  record: UserFields | null | undefined;
  account: { displayName: string | null; email: string | null; photoURL: string | null } | null;
}

/** What a menu shows of the user. Empty texts are left out. */
export interface Identity {
  name: string;
  username: string;
  email: string;
  picture: string;
  verified: boolean;
}

export function hubIdentity(own: OwnAccount, unnamed: string): Identity {
  const { record, account } = own;
  return {
    name: nameOf(record, NAMES.menu) || account?.displayName || unnamed,
    username: textOf(record?.username).replace(/^@/, ''),
    email: textOf(record?.email) || account?.email || '',
    picture: pictureOf(own, PICTURES.menu),
    verified: Boolean(record?.verified),
  };
}

/** The drawer takes the account's name only when the record is known to be missing. */
export function drawerIdentity(own: OwnAccount): Identity {
  const { record, account } = own;
  return {
    ...hubIdentity(own, ''),
    name: (record === null ? account?.displayName : nameOf(record, NAMES.menu)) || uiText('Usuario'),
    username: textOf(record?.username) || uiText('usuario'),
  };
}

/** The help menu shows the username in place of the name. */
export function helpMenuIdentity(own: OwnAccount): Identity {
  const { record, account } = own;
  return {
    name: textOf(record?.username) || account?.displayName || 'Vesk User',
    username: '',
    email: account?.email ?? '',
    picture: pictureOf(own, ['photo_url']),
    verified: false,
  };
}

function pictureOf({ record, account }: OwnAccount, names: readonly (keyof UserFields)[]): string {
  return [...names.map((name) => record?.[name]), account?.photoURL].find(isSecureMediaAddress) ?? '';
}

/** Whether the record marks its user as a moderator. That only shows links: the server decides who may do what. */
export function isMarkedModerator(record: OwnAccount['record']): boolean {
  const word = (value: unknown) => textOf(value).trim().toLowerCase();
  return (
    ['moderator', 'moderador', 'admin'].includes(word(record?.role)) ||
    record?.isModerator === true ||
    record?.moderator === true ||
    listOf(record?.permissions).some((entry) => ['moderation', 'moderator'].includes(word(entry)))
  );
}
