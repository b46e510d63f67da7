import { TEXT_POSITIONS, type VideoEdits } from './videoEdits.ts';

/*
 * Where the text of an edit stands on the picture, in points. The editor's preview and the renderer both draw by these rules.
 */

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** The largest picture of this aspect ratio (width over height) that fits into the area, centred. */
export function pictureRect(area: Size, aspect: number): Size & { left: number; top: number } {
  const width = Math.min(area.width, area.height * aspect);
  const height = width / aspect;
  return { left: (area.width - width) / 2, top: (area.height - height) / 2, width, height };
}

/** The box around the bold, centred text. It is centred on the picture, and `maxWidth` includes its padding. */
export function textBoxStyle(picture: Size) {
  const fontSize = Math.max(10, Math.min(picture.height * 0.052, picture.width * 0.065));
  return {
    fontSize,
    lineHeight: fontSize * 1.25,
    padding: 6,
    maxWidth: picture.width * 0.92,
    backgroundColor: '#00000073',
  };
}

/** How far below the picture's upper edge the box begins. */
export function textBoxTop(position: VideoEdits['textPosition'], pictureHeight: number, boxHeight: number): number {
  const share = TEXT_POSITIONS.find(({ id }) => id === position)?.share ?? 0;
  return (pictureHeight - boxHeight) * share;
}
