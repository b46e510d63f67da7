/** A part of a JPEG file. */
interface Segment {
  marker: number;
  /** Where its content begins and ends. */
  start: number;
  end: number;
}

/** Walks through a JPEG, also past its end: some files hold several pictures. */
export function* jpegSegments(file: Buffer): Generator<Segment> {
  // Decoders ignore what stands between two segments. The drawing itself stands there too.
  for (let place = file.indexOf(0xff, 2); place !== -1; place = file.indexOf(0xff, place)) {
    while (file[place] === 0xff) place += 1;
    const marker = file[place] ?? 0;
    place += 1;
    const isWithoutContent = marker <= 0x01 || (marker >= 0xd0 && marker <= 0xd9);
    if (isWithoutContent) {
      yield { marker, start: place, end: place };
    } else if (place + 2 <= file.length) {
      const end = place + Math.max(2, file.readUInt16BE(place));
      yield { marker, start: place + 2, end };
      place = end;
    }
  }
}

/** A part of a GIF file. */
interface Block {
  /** Where it begins. */
  place: number;
  isFrame: boolean;
  /** Where its data begin: pieces of up to 255 bytes, each after its length. The last one is empty. */
  data: number;
  end: number;
}

/** Walks through a GIF's frames and extensions. */
export function* gifBlocks(file: Buffer): Generator<Block> {
  let place = 13 + colorTableLength(file[10]);
  for (;;) {
    const isFrame = file[place] === 0x2c;
    const isExtension = file[place] === 0x21;
    if (!isFrame && !isExtension) return;
    const data = place + 2 + (isFrame ? 9 + colorTableLength(file[place + 9]) : 0);
    let end = data;
    for (let length = file[end]; length; length = file[end]) end += 1 + length;
    end += 1;
    yield { place, isFrame, data, end };
    place = end;
  }
}

function colorTableLength(flags = 0): number {
  return flags & 0x80 ? 3 * 2 ** ((flags & 0x07) + 1) : 0;
}
