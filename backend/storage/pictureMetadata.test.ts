import { readFileSync } from 'node:fs';
import { crc32 } from 'node:zlib';
import { expect, test } from 'vitest';
import { clearPictureMetadata } from './pictureMetadata.ts';

const read = (path: string) => readFileSync(new URL(`../../${path}`, import.meta.url));
const bytes = (...parts: (Buffer | string)[]) =>
  Buffer.concat(parts.map((part) => (typeof part === 'string' ? Buffer.from(part, 'latin1') : part)));
const number = (value: number) => bytes(Buffer.from(new Uint32Array([value]).buffer));

/** A camera's notes: its maker, which here is a place, and that the picture has to be turned to the right. */
const CAMERA = bytes(
  Buffer.from(
    '49492a0008000000' + '0200' + '0f0102000700000026000000' + '120103000100000006000000' + '00000000',
    'hex',
  ),
  'Madrid\0',
);
const TURNED = Buffer.from('01120003000000010006', 'hex');

const PHOTO = read('backend/media/files/planets.jpg');
const segment = (marker: number, content: string | Buffer) =>
  bytes(Buffer.from([0xff, marker, 0, content.length + 2]), content);
const COLOURS = segment(0xe2, 'ICC_PROFILE\0 and a profile');

const DRAWING = read('assets/notification.png');
function chunk(name: string, content: string | Buffer): Buffer {
  const named = bytes(name, content);
  return bytes(number(content.length).swap32(), named, number(crc32(named)).swap32());
}

const MOVING = Buffer.from(
  'R0lGODlhKAAeAPAAAP8AAAAAACH5BAAAAAAAIf8LTkVUU0NBUEUyLjADAQAAACwAAAAAKAAeAAACIYSPqcvtD6OctNqLs968+w+G4kiW5omm6sq27gvH8kxzBQAh+QQAAAAAACwUAAUABAADAIAAgAAAAAACA4SPVgA7',
  'base64',
);
const STILL = Buffer.from(
  'UklGRkoAAABXRUJQVlA4ID4AAAAwAwCdASooAB4APpFGnkslo6KhpWgAsBIJZwB2AABX74bgAP7u09//8Buvi2mX//3OB/3OB/3OB/GrbAAAAA==',
  'base64',
);

/** Each with the place in the file where the notes are put. */
test.each([
  ['the camera, in a JPEG', 'image/jpeg', PHOTO, 2, segment(0xe1, bytes('Exif\0\0', CAMERA))],
  ['an editor, in a JPEG', 'image/jpeg', PHOTO, 2, segment(0xe1, 'http://ns.adobe.com/xap/1.0/\0Madrid')],
  ['an agency, in a JPEG', 'image/jpeg', PHOTO, 2, segment(0xed, 'Photoshop 3.0\0Madrid')],
  ['a comment, in a JPEG', 'image/jpeg', PHOTO, 2, segment(0xfe, 'Madrid')],
  ['a second picture behind a JPEG', 'image/jpeg', PHOTO, PHOTO.length, bytes('\xff\xd8', segment(0xfe, 'Madrid'))],
  ['a film behind a JPEG', 'image/jpeg', PHOTO, PHOTO.length, bytes('\0\0\0\x10udtaMadrid')],
  ['the camera, in a PNG', 'image/png', DRAWING, 33, chunk('eXIf', CAMERA)],
  ['a text, in a PNG', 'image/png', DRAWING, 33, chunk('tEXt', 'City\0Madrid')],
  ['what was cut off behind a PNG', 'image/png', DRAWING, DRAWING.length, bytes('Madrid')],
  ['a comment, in a GIF', 'image/gif', MOVING, 19, bytes('\x21\xfe\x06Madrid\x02, \0')],
  ['an editor, in a GIF', 'image/gif', MOVING, 19, bytes('\x21\xff\x0bXMP DataXMP\x06Madrid\0')],
  ['the camera, in a WebP', 'image/webp', STILL, STILL.length, bytes('EXIF', number(CAMERA.length), CAMERA, '\0')],
  ['an editor, in a WebP', 'image/webp', STILL, STILL.length, bytes('XMP ', number(6), 'Madrid')],
])('the place that %s tells is emptied, and nothing else', (_, type, picture, place, notes) => {
  const file = bytes(picture.subarray(0, place), notes, picture.subarray(place));
  clearPictureMetadata(file, type);
  const cleared = file.subarray(place, place + notes.length);
  expect(bytes(file.subarray(0, place), file.subarray(place + notes.length))).toEqual(picture);
  expect(cleared.includes('Madrid')).toBe(false);
  expect(cleared.includes(TURNED)).toBe(notes.includes(CAMERA));
  if (type === 'image/png' && place < picture.length) {
    expect(cleared.readUInt32BE(cleared.length - 4)).toBe(crc32(cleared.subarray(4, -4)));
  }
});

test('the colours of a JPEG stay', () => {
  const file = bytes(PHOTO.subarray(0, 2), COLOURS, PHOTO.subarray(2));
  const before = Buffer.from(file);
  clearPictureMetadata(file, 'image/jpeg');
  expect(file).toEqual(before);
});

test.each([
  ['image/jpeg', bytes(PHOTO.subarray(0, 2), segment(0xe1, bytes('Exif\0\0', CAMERA)), PHOTO.subarray(2))],
  ['image/png', bytes(DRAWING.subarray(0, 33), chunk('eXIf', CAMERA), DRAWING.subarray(33))],
  ['image/gif', bytes(MOVING.subarray(0, 19), '\x21\xfe\x06Madrid\0', MOVING.subarray(19))],
  ['image/webp', bytes(STILL, 'EXIF', number(CAMERA.length), CAMERA)],
])('an %s may end anywhere', (type, file) => {
  for (let length = 12; length < Math.min(file.length, 400); length++) {
    expect(() => clearPictureMetadata(Buffer.from(file.subarray(0, length)), type)).not.toThrow();
  }
});
