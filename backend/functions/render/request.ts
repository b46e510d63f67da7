import {
  EDIT_FILTERS,
  EDIT_SPEEDS,
  EDIT_VOLUMES,
  type EditRecipe,
  MAX_EDIT_TEXT,
  TEXT_COLORS,
  TEXT_POSITIONS,
} from '../../../src/records/videoEdits.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { choice, flag, has, invalid, number, object, text } from '../../http/fields.ts';
import { failure } from './failures.ts';

const STORAGE_ADDRESS = /^gs:\/\/.{1,1000}$/;
const POSITION_IDS = TEXT_POSITIONS.map(({ id }) => id);
const FILTER_IDS = EDIT_FILTERS.map(({ id }) => id);

export interface RenderRequest {
  source: string;
  music?: string;
  recipe: EditRecipe;
}

/** Reads a render request. Its values go into ffmpeg's filters, so each must be a number or stand in its table. */
export function readRequest(data: JsonObject): RenderRequest {
  try {
    return {
      source: text(data, 'source', STORAGE_ADDRESS),
      music: has(data, 'music') ? text(data, 'music', STORAGE_ADDRESS) : undefined,
      recipe: readRecipe(object(data, 'recipe')),
    };
  } catch {
    // The field readers refuse in words for developers.
    throw failure('invalid');
  }
}

function readRecipe(recipe: JsonObject): EditRecipe {
  return {
    text: text(recipe, 'text', { max: MAX_EDIT_TEXT }),
    textColor: choice(recipe, 'textColor', TEXT_COLORS),
    textPosition: choice(recipe, 'textPosition', POSITION_IDS),
    filter: choice(recipe, 'filter', FILTER_IDS),
    speed: choice(recipe, 'speed', EDIT_SPEEDS),
    originalVolume: choice(recipe, 'originalVolume', EDIT_VOLUMES),
    musicVolume: choice(recipe, 'musicVolume', EDIT_VOLUMES),
    start: time(recipe, 'start'),
    end: time(recipe, 'end'),
    isShort: flag(recipe, 'isShort'),
    muted: flag(recipe, 'muted'),
    coverTime: time(recipe, 'coverTime'),
  };
}

function time(recipe: JsonObject, name: string): number {
  const value = number(recipe, name);
  if (Number.isFinite(value) && value >= 0) return value;
  throw invalid(name);
}
