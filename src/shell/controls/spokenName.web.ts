import type * as Native from './spokenName';

/** Who steers a browser by voice says what they see, so a control's name has to hold all the words that it shows. */
export const spokenName: typeof Native.spokenName = ({ label, shows = '', namedByContent }) => {
  if (namedByContent) return undefined;
  const isSaid = shows === '' || ` ${label} `.toLowerCase().includes(` ${shows} `.toLowerCase());
  return isSaid ? label : `${label}, ${shows}`;
};
