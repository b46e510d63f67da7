/** The brand's shapes, drawn in a box of 1024 × 1024. */
export interface GradientStop {
  offset: string;
  color: string;
}

/** The view box of the mark without its padding. */
export const BRAND_MARK_BOX = { x: 180, y: 258, width: 674, height: 510 };

/** Outer contour, then inner contour: a ring under the even-odd rule. */
export const BRAND_FRAME_PATH =
  'M193 526C193 309 245 268 452 268C777 268 839 314 839 500C839 722 784 758 566 758C253 758 193 716 193 526Z' +
  'M254 524C254 357 291 330 458 330C733 330 778 361 778 503C778 673 739 696 562 696C297 696 254 668 254 524Z';

export const BRAND_LEFT_RIBBON_PATH =
  'M344 280C232 282 194 352 194 526C194 688 250 722 401 722C300 712 250 668 243 530C237 404 262 316 344 280Z';

export const BRAND_RIGHT_RIBBON_PATH =
  'M766 330C824 360 839 414 839 500C839 690 786 727 619 727C724 714 784 664 792 510C797 430 790 376 766 330Z';

export const BRAND_BAR_PATH =
  'M386 424H411A16 16 0 0 1 427 440V604A16 16 0 0 1 411 620H386A16 16 0 0 1 370 604V440A16 16 0 0 1 386 424Z';

/** An open line: draw it as a stroke. */
export const BRAND_CHEVRON_PATH = 'M663 450L588 522L663 594';

export const BRAND_FRAME_STOPS: readonly GradientStop[] = [
  { offset: '0%', color: '#00EAF4' },
  { offset: '23%', color: '#0650FF' },
  { offset: '43%', color: '#7720FF' },
  { offset: '59%', color: '#F400F9' },
  { offset: '80%', color: '#FF255D' },
  { offset: '100%', color: '#FF8200' },
];

export const BRAND_LEFT_STOPS: readonly GradientStop[] = [
  { offset: '0%', color: '#01F5ED' },
  { offset: '53%', color: '#00D5F3' },
  { offset: '100%', color: '#0461FF' },
];

export const BRAND_RIGHT_STOPS: readonly GradientStop[] = [
  { offset: '0%', color: '#FFFF53' },
  { offset: '29%', color: '#FFCC00' },
  { offset: '68%', color: '#FF7B00' },
  { offset: '100%', color: '#FF2855' },
];
