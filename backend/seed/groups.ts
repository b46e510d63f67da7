import type { GroupDraft } from '../../src/records/groups.ts';
import { DEMO_UID } from './people.ts';

export interface Group extends GroupDraft {
  readonly id: string;
  readonly owner: string;
  readonly daysAgo: number;
  readonly members: readonly string[];
  readonly requesters?: readonly string[];
  readonly posts: readonly (readonly [by: string, hoursAgo: number, text: string])[];
}

export const DEMO_GROUPS: readonly Group[] = [
  {
    id: 'maquetas-a-medias',
    name: 'Maquetas a medias',
    description: 'Canciones sin terminar y opiniones sinceras. Lo que suena aquí, aquí se queda.',
    privacy: 'private',
    topic: 'music',
    owner: DEMO_UID,
    daysAgo: 21,
    members: ['nia', 'vera', 'maya'],
    requesters: ['bruno'],
    posts: [
      ['nia', 2, 'Álex, al estribillo le sobra una vuelta. Quítala y entra directo al puente: vas a ver cómo respira.'],
      ['vera', 20, 'Probé tu progresión en el piano. Con un re menor al final deja de sonar a anuncio de yogur 🎹'],
      ['maya', 49, 'Tengo un bajo de sinte buscando canción. 92 BPM, muy nocturno. Who wants it?'],
      [DEMO_UID, 120, 'Única regla: cada viernes se enseña algo, aunque sean ocho compases y den vergüenza.'],
    ],
  },
  {
    id: 'una-partida-mas',
    name: 'Una partida más',
    description: 'Retos de la semana, récords y gente con quien jugar cuando ya deberías estar durmiendo.',
    privacy: 'public',
    topic: 'gaming',
    owner: 'teo',
    daysAgo: 60,
    members: ['iker', 'lola', DEMO_UID, 'dario', 'maya', 'sol'],
    posts: [
      ['teo', 1, 'Reto de la semana: el bosque entero sin saltar dos veces seguidas. Mi marca es 4:12. Los espero 🎮'],
      ['lola', 7, '¿Cuenta si me paro a mirar las luciérnagas? Porque entonces mi marca es de 38 minutos.'],
      ['iker', 26, 'Busco a tres valientes para probar mi nivel nuevo. Tiene un fallo que te lanza a la luna.'],
      ['dario', 52, 'Torneo el sábado a las nueve. Quien pierda elige la música, así nadie se va triste.'],
    ],
  },
  {
    id: 'club-del-vinilo',
    name: 'Club del vinilo',
    description: 'Un disco por semana, de principio a fin y sin saltar canciones.',
    privacy: 'public',
    topic: 'music',
    owner: 'bruno',
    daysAgo: 14,
    members: ['vera', 'nia', 'lola', 'maya'],
    posts: [
      [
        'bruno',
        5,
        'Esta semana tocan boleros. Lo encontré en un mercadillo con una carta de amor dentro de la funda 📀',
      ],
      ['lola', 30, '¿Cómo limpian los suyos? El mío cruje tanto que parece que llueve en la sala.'],
    ],
  },
  {
    id: 'directos-de-medianoche',
    name: 'Directos de medianoche',
    description: 'Avisa cuando salgas en vivo y nunca más emitirás para una sala vacía.',
    privacy: 'public',
    topic: 'live',
    owner: 'nia',
    daysAgo: 9,
    members: ['teo', 'dario'],
    posts: [['nia', 9, 'Hoy a las once hago un beat con los sonidos que me manden. Ya tengo una licuadora y un gato.']],
  },
  {
    id: 'taller-de-creadores',
    name: 'Taller de creadores',
    description: 'Guiones, miniaturas y números reales, entre quienes publican cada semana.',
    privacy: 'private',
    topic: 'creators',
    owner: 'sol',
    daysAgo: 35,
    members: ['iker', 'vera', 'teo'],
    posts: [['sol', 12, 'Quité el saludo del principio y ahora el doble de gente llega al final. Pruébenlo.']],
  },
];
