import {
  Album,
  Asset,
  AssetField,
  type AssetMetadata,
  getPermissionsAsync,
  MediaType,
  Query,
  requestPermissionsAsync,
} from 'expo-media-library';
import { phonePermission } from './permissions';

export interface GalleryAsset {
  readonly id: string;
  /** What an image view can show of it. */
  readonly uri: string;
  readonly filename: string;
  readonly mediaType: 'photo' | 'video';
  /** In seconds; 0 for a photo. */
  readonly duration: number;
}

export interface GalleryAlbum {
  readonly id: string;
  readonly title: string;
  readonly assetCount: number;
}

export interface GalleryQuery {
  first: number;
  /** The `endCursor` of the page before. */
  after?: number;
  mediaType: readonly GalleryAsset['mediaType'][];
  /** The id of an album. */
  album?: string;
}

export interface GalleryPage {
  assets: GalleryAsset[];
  endCursor: number;
  hasNextPage: boolean;
}

const readAccess = () => getPermissionsAsync(false, ['photo', 'video']);
const askForAccess = () => requestPermissionsAsync(false, ['photo', 'video']);

export const libraryPermission = phonePermission(readAccess, askForAccess);

/**
 * Whether the library holds only what the user has chosen for it, so that the gallery has to offer `addToLibrary`. Since
 * Android 14 people may show an app only some items. An iPhone asks for more by itself, once after each start.
 */
export async function isFilledByHand(): Promise<boolean> {
  if (process.env.EXPO_OS !== 'android') return false;
  return (await readAccess()).accessPrivileges === 'limited';
}

/** Lets the user choose more items for the library. Gives the first of them where the system tells which they are. */
export async function addToLibrary(): Promise<GalleryAsset | undefined> {
  // While access is limited, the system opens its choice again.
  await askForAccess();
  return undefined;
}

/** Android leaves the time of creation empty for what was received, downloaded or captured from the screen. */
const TIME = process.env.EXPO_OS === 'android' ? AssetField.MODIFICATION_TIME : AssetField.CREATION_TIME;

export async function readAlbums(): Promise<GalleryAlbum[]> {
  const describe = async (album: Album) => ({
    id: album.id,
    title: await album.getTitle(),
    assetCount: await album.getAssetCount(),
  });
  const albums = await Promise.allSettled((await Album.getAll()).map(describe));
  // Android counts the top of its storage as a folder without a name, and fails to tell it.
  return albums.flatMap((album) => (album.status === 'fulfilled' ? album.value : []));
}

/** One page of the library, the newest first. */
export async function getGalleryAssets(
  { first, after = 0, mediaType, album }: GalleryQuery,
  favouritesOnly = false,
): Promise<GalleryPage> {
  const types = mediaType.map((type) => (type === 'video' ? MediaType.VIDEO : MediaType.IMAGE));
  let query = new Query().within(AssetField.MEDIA_TYPE, types);
  if (album) query = query.album(new Album(album));
  if (favouritesOnly) query = query.eq(AssetField.IS_FAVORITE, true);
  const found = await query.orderBy({ key: TIME, ascending: false }).offset(after).limit(first).exeForMetadata();
  return {
    // Android before version 10 ignores the condition on favourites.
    assets: found.filter(({ isFavorite }) => isFavorite || !favouritesOnly).map(assetOf),
    endCursor: after + found.length,
    hasNextPage: found.length === first,
  };
}

function assetOf({ id, filename, mediaType, duration }: AssetMetadata): GalleryAsset {
  const type = mediaType === MediaType.VIDEO ? 'video' : 'photo';
  // The library tells milliseconds, though its documentation says seconds.
  return { id, uri: id, filename: filename ?? '', mediaType: type, duration: (duration ?? 0) / 1000 };
}

/** The address of the whole item on this device. An item that lies in the cloud is downloaded first. */
export function localUriOf(asset: GalleryAsset): Promise<string> {
  return new Asset(asset.id).getUri();
}
