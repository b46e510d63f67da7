import type * as Native from './freshStart';

/** A browser doesn't fetch a page's code again after it has failed, and its address may have changed with a new version. */
export const freshStart: typeof Native.freshStart = async () => {
  const answers = await fetch('/', { method: 'HEAD', cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (answers) window.location.reload();
  return answers;
};
