import { firstPresent, isFields } from '@/records/fields';

type Fields = Readonly<Record<string, unknown>>;

/** List rows carry the record under `data`. */
function recordOf(record: unknown): Fields {
  if (!isFields(record)) return {};
  return isFields(record.data) ? record.data : record;
}

function fieldsOf(value: unknown): Fields {
  return isFields(value) ? value : {};
}

export function getCreatorName(record: unknown): string {
  const { creatorName, display_name, displayName, username, authorName, ...nested } = recordOf(record);
  const user = fieldsOf(nested.user);
  const author = fieldsOf(nested.author);
  return firstPresent(
    ...[creatorName, display_name, displayName, username, authorName],
    ...[user.display_name, user.displayName, user.username, author.display_name, author.displayName],
    ...[fieldsOf(nested.userData).display_name, fieldsOf(nested.authorData).display_name],
  );
}

export function getVideoThumbnail(record: unknown): string {
  const { thumbnail, videoThumbnail, thumbnailUrl, thumbnail_url, cover, image } = recordOf(record);
  return firstPresent(thumbnail, videoThumbnail, thumbnailUrl, thumbnail_url, cover, image);
}
