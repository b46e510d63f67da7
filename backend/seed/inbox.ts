import type { NoticeType } from '../../src/records/notices.ts';
import { SUPPORT_PROMPTS } from '../../src/records/supportPrompts.ts';
import { DEMO_UID } from './people.ts';

/** What Álex has kept, heard and been told. */

export const SAVED_VIDEOS: readonly string[] = ['piano-facil-primera-cancion', 'tu-primer-juego-hoy', 'ritmo-uno'];

export const LIKED_VIDEOS: readonly string[] = [
  'lluvia-en-la-ventana',
  'carretera-violeta',
  'una-pelota-que-rebota',
  'la-maquina-de-canicas',
];

export const LIKED_POSTS: readonly string[] = ['el-gato-productor', 'azotea'];

export interface Playlist {
  readonly id: string;
  readonly name: string;
  readonly videos: readonly string[];
  readonly daysAgo: number;
}

export const PLAYLISTS: readonly Playlist[] = [
  {
    id: 'para-practicar',
    name: 'Para practicar',
    videos: ['piano-facil-primera-cancion', 'solo-con-la-izquierda', 'lluvia-en-la-ventana'],
    daysAgo: 2,
  },
  {
    id: 'noches-largas',
    name: 'Noches largas',
    videos: ['carretera-violeta', 'sixty-seconds-of-calm', 'lado-a-con-lluvia', 'lluvia-y-vinilo'],
    daysAgo: 5,
  },
];

export interface Notice {
  readonly type: NoticeType;
  readonly from?: string;
  readonly video?: string;
  readonly post?: string;
  readonly chat?: string;
  readonly text?: string;
  readonly hoursAgo: number;
  readonly read?: boolean;
}

export const NOTICES: readonly Notice[] = [
  { type: 'message', from: 'nia', chat: 'alex_nia', hoursAgo: 0.4 },
  { type: 'new_video', from: 'nia', video: 'ritmo-uno', text: 'Ritmo 01: hecho en el bus', hoursAgo: 2 },
  { type: 'like', from: 'vera', video: 'mi-primera-mezcla', hoursAgo: 5 },
  { type: 'comment', from: 'maya', video: 'mi-primera-mezcla', hoursAgo: 12 },
  { type: 'follow', from: 'sol', hoursAgo: 19, read: true },
  { type: 'comment', from: 'bruno', post: 'pregunta-de-guitarra', hoursAgo: 20, read: true },
  { type: 'like', from: 'lola', post: 'pregunta-de-guitarra', hoursAgo: 21, read: true },
  { type: 'welcome', hoursAgo: 64 * 24, read: true },
];

export interface Chat {
  /** Whom Álex talks with. */
  readonly with: string;
  readonly unread: number;
  readonly messages: readonly (readonly [from: string, text: string, hoursAgo: number])[];
}

export const CHATS: readonly Chat[] = [
  {
    with: 'nia',
    unread: 1,
    messages: [
      [DEMO_UID, '¡Escuché Ritmo 01 en el metro y me pasé de estación!', 1.5],
      ['nia', 'Jajaja, ese es el mejor comentario posible', 1.3],
      [DEMO_UID, '¿Puedo grabarle una guitarra encima?', 1.2],
      ['nia', 'Por favor 🙏 Te paso las pistas esta noche', 0.4],
    ],
  },
  {
    with: 'iker',
    unread: 0,
    messages: [
      ['iker', '¿Sigues con ganas de probar el juego de naves?', 52],
      [DEMO_UID, 'Siempre. ¿Qué tengo que mirar?', 51],
      ['iker', 'Si te ríes cuando pierdes, está listo 😄', 50.5],
      [DEMO_UID, 'Perdí nueve veces y me reí ocho. Casi.', 47],
    ],
  },
  {
    with: 'lola',
    unread: 0,
    messages: [
      ['lola', 'El viernes jugamos en mi casa. ¿Te apuntas?', 27],
      [DEMO_UID, '¡Claro! Llevo la guitarra para las pantallas de carga', 26.5],
      ['lola', 'Trato hecho 🎮', 26],
    ],
  },
  {
    with: 'vera',
    unread: 0,
    messages: [
      [DEMO_UID, 'Ya me sale la primera mitad de la canción 🎉', 99],
      ['vera', '¡Grábate y compara dentro de un mes! Te vas a sorprender', 98],
    ],
  },
];

/** What Álex asked the support assistant, which answers as it would today. */
export const SUPPORT_QUESTIONS: readonly (readonly [text: string, hoursAgo: number])[] = [
  [SUPPORT_PROMPTS.topic_upload, 75],
  [SUPPORT_PROMPTS.resolved, 74.8],
];
