import { writeFile } from 'node:fs/promises';
import { CLIPS } from './clips.ts';
import { drawMoments, openStudio } from './studio.ts';

const studio = await openStudio();
const page = await studio.page();
page.on('pageerror', (e) => console.log(e));
for (const clip of CLIPS.filter((c) => process.argv.length < 4 || process.argv.slice(3).includes(c.name))) {
  const times = [0.02, 0.2, 0.4, 0.6, 0.8, 0.98].map((p) => p * clip.seconds);
  try {
    const images = await drawMoments(page, { module: 'paint.ts', name: clip.name, times, type: 'image/png' });
    for (const [i, im] of images.entries()) await writeFile(`${process.argv[2]}/${clip.name}-${i}.png`, im);
  } catch (e) {
    console.log(clip.name, String(e).slice(0, 600));
  }
}
await studio.close();
