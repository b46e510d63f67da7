import type { Clip } from './clip.ts';
import { circuit } from './clips/circuit.ts';
import { code } from './clips/code.ts';
import { drumPads } from './clips/drum-pads.ts';
import { keepyUppy } from './clips/keepy-uppy.ts';
import { lanterns } from './clips/lanterns.ts';
import { marbleRun } from './clips/marble-run.ts';
import { neonRunner } from './clips/neon-runner.ts';
import { nightDrive } from './clips/night-drive.ts';
import { piano } from './clips/piano.ts';
import { planets } from './clips/planets.ts';
import { platformer } from './clips/platformer.ts';
import { pulse } from './clips/pulse.ts';
import { recordPlayer } from './clips/record-player.ts';
import { starPilot } from './clips/star-pilot.ts';
import { tactics } from './clips/tactics.ts';
import { tower } from './clips/tower.ts';

export const CLIPS: readonly Clip[] = [
  nightDrive,
  piano,
  platformer,
  circuit,
  recordPlayer,
  tactics,
  code,
  planets,
  neonRunner,
  tower,
  pulse,
  lanterns,
  starPilot,
  drumPads,
  keepyUppy,
  marbleRun,
];
