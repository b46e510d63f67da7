import type * as Native from './spokenName';

/** Voice control finds a control by the words on it, so its name has to contain them. */
export const spokenName: typeof Native.spokenName = ({ label, shows = '', namedByContent }) => {
  if (namedByContent) return undefined;
  const isSaid = shows === '' || ` ${label} `.toLowerCase().includes(` ${shows} `.toLowerCase());
  return isSaid ? label : `${label}, ${shows}`;
};
