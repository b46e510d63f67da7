const WEB_ADDRESS = /^https?:\/\/[^/]*[^/\s]/;
const DEVICE_ADDRESS = /^(file|content|ph|assets-library|asset|blob):./is;
const INLINE_IMAGE = /^data:image\//i;

/** The trimmed address when an image view can show it, else nothing. */
export function displayImageUri(value: unknown): string | undefined {
  if (typeof value !== 'string') return undefined;
  const address = value.trim();
  return [WEB_ADDRESS, DEVICE_ADDRESS, INLINE_IMAGE].some((form) => form.test(address)) ? address : undefined;
}

export function firstDisplayImage(...values: unknown[]): string | undefined {
  for (const value of values) {
    const address = displayImageUri(value);
    if (address) return address;
  }
  return undefined;
}

/** Whether this is the address of an upload that awaits review. No view can load it. */
export function isPrivateStorageUri(value: unknown): value is string {
  return typeof value === 'string' && /^\s*gs:\/\//i.test(value);
}

/** The first of the named fields that holds a picture which can be shown. */
export function firstPicture<Kind extends object>(
  fields: Kind | null | undefined,
  names: readonly (keyof Kind & string)[],
): string | undefined {
  return firstDisplayImage(...names.map((name) => fields?.[name]));
}
