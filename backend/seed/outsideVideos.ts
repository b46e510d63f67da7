import type { ClipName } from './clips.ts';

export interface OutsideChannel {
  readonly name: string;
  readonly source: 'youtube' | 'twitch' | 'dailymotion' | 'peertube';
  readonly category: string;
  /** Reviewed as the official one. */
  readonly official?: boolean;
  readonly videos: readonly OutsideVideo[];
}

/** The audience of a live stream is who watches right now. */
export type OutsideVideo = readonly [
  title: string,
  description: string,
  clip: ClipName,
  picture: string,
  audience: number,
  kind?: 'live' | 'clip',
];

/** Invented channels of other video sites. */
// biome-ignore format: one video to a line.
export const OUTSIDE_CHANNELS: readonly OutsideChannel[] = [
  {
    name: 'Sala Nocturna', source: 'youtube', category: 'music', official: true,
    videos: [
      ['Luna Prestada (sesión al piano)', 'Una balada pop en una sola toma, grabada cuando el bar ya había cerrado.', 'piano', 'piano-4', 482_310],
      ['Bachata de las tres de la mañana', 'Requinto, güira y un vinilo que cruje. Del disco «Última mesa».', 'record-player', 'record-player-4', 1_204_877],
      ['Corridos de carretera, versión acústica', 'Dos guitarras y mil kilómetros por delante.', 'night-drive', 'photo-guitar', 96_540],
      ['Radio Nocturna: música para no dormir', 'Toda la noche, sin cortes. Pide tu canción en el chat.', 'record-player', 'banner-stage', 2318, 'live'],
    ],
  },
  {
    name: 'Pixel y Medio', source: 'youtube', category: 'gaming', official: true,
    videos: [
      ['El nivel imposible, a la primera', 'Un parkour de Roblox que solo ha terminado el 1 % de quienes lo intentan.', 'platformer', 'platformer-4', 731_902],
      ['Cruzo el mapa sin frenar', 'El reto de GTA que nos pidieron toda la semana.', 'night-drive', 'night-drive-4', 389_115],
      ['100 días en una isla de un solo bloque', 'Minecraft empieza fácil. Luego llega la noche.', 'platformer', 'banner-pixels', 2_045_660],
    ],
  },
  {
    name: 'Pizarra Once', source: 'youtube', category: 'sports',
    videos: [
      ['Así se rompe una defensa de cinco', 'Tres pases, dos desmarques y un central que mira al lado equivocado.', 'tactics', 'tactics-3', 158_204],
      ['El adelantamiento del año, curva a curva', 'Por fuera, con neumáticos gastados y en la última vuelta.', 'circuit', 'circuit-3', 274_019],
      ['Triple sobre la bocina', 'Quedaban ocho décimas.', 'keepy-uppy', 'photo-court', 61_877, 'clip'],
    ],
  },
  {
    name: 'Órbita Curiosa', source: 'youtube', category: 'learning', official: true,
    videos: [
      ['Por qué un año en Mercurio dura 88 días', 'Kepler lo explicó sin telescopio. Nosotros, con dibujos.', 'planets', 'planets-3', 903_448],
      ['Cuatro acordes, cien canciones', 'La progresión que ya conoces aunque nunca hayas tocado.', 'piano', 'piano-5', 512_730],
    ],
  },
  {
    name: 'Bit a Bit', source: 'youtube', category: 'technology',
    videos: [
      ['La gravedad de un videojuego cabe en tres líneas', 'Velocidad, posición y un rebote que pierde fuerza.', 'code', 'code-3', 88_412],
      ['Reparo una consola de bolsillo de hace 30 años', 'Pantalla nueva, botones limpios y la partida seguía guardada.', 'star-pilot', 'photo-handheld', 240_963],
    ],
  },
  {
    name: 'Kilómetro Cero', source: 'youtube', category: 'travel',
    videos: [
      ['La carretera de la costa al atardecer', 'Sin prisa y sin mapa: seis pueblos en una tarde.', 'night-drive', 'banner-waves', 134_506],
      ['La noche de los mil faroles', 'Una vez al año, el lago entero se enciende.', 'lanterns', 'photo-rooftop', 77_230],
    ],
  },
  {
    name: 'Bigotes y Compañía', source: 'youtube', category: 'animals',
    videos: [
      ['Mi gato compone mejor que yo', 'Se durmió sobre el teclado y salió esto.', 'piano', 'photo-cat-keys', 3_118_094],
      ['Un zorro cruza el bosque de madrugada', '', 'platformer', 'banner-forest', 45_871],
    ],
  },
  {
    name: 'Barrio Sonoro', source: 'dailymotion', category: 'music',
    videos: [
      ['Reggaeton con un teclado de juguete', 'Del dembow al trap con veinticinco teclas.', 'drum-pads', 'photo-synth', 67_342],
      ['Salsa dura: nueve discos para empezar', 'Los que nunca faltan en una fiesta del barrio.', 'record-player', 'photo-records', 28_905],
      ['Batalla de rap: la ronda final', 'El público decidió antes que el jurado.', 'pulse', 'photo-concert', 152_618, 'clip'],
    ],
  },
  {
    name: 'Sobremesa TV', source: 'dailymotion', category: 'entertainment',
    videos: [
      ['Quien pierde paga la pizza', 'Cuatro amigos, cuatro mandos y ninguna piedad.', 'circuit', 'photo-game-night', 210_487],
      ['La máquina de canicas más inútil del mundo', 'Tres semanas de trabajo para tocar una campana.', 'marble-run', 'banner-shapes', 583_226, 'clip'],
    ],
  },
  {
    name: 'LaTorreGG', source: 'twitch', category: 'gaming',
    videos: [
      ['Torneo de la casa: Fortnite y Warzone', 'Hoy juegan los suscriptores. Final a medianoche.', 'neon-runner', 'photo-desk', 5804, 'live'],
      ['Ganó con un punto de vida', 'La última zona de Free Fire, vista desde el suelo.', 'platformer', 'platformer-5', 19_733, 'clip'],
    ],
  },
  {
    name: 'Vuelta Rápida', source: 'twitch', category: 'sports',
    videos: [
      ['Gran Premio del Lago: la carrera', 'Narración y tiempos, vuelta a vuelta.', 'circuit', 'circuit-4', 12_460, 'live'],
    ],
  },
  {
    name: 'Taller Libre', source: 'peertube', category: 'entertainment',
    videos: [
      ['Farolillos sobre el río', 'Un short grabado sin pulso y con mucho frío.', 'lanterns', 'lanterns-2', 4210, 'clip'],
      ['La torre aguanta un piso más', 'Un short sobre saber parar a tiempo.', 'tower', 'tower-2', 18_460, 'clip'],
      ['Pilotando a ciegas', 'El short con el que empezó nuestro juego.', 'star-pilot', 'star-pilot-2', 932, 'clip'],
    ],
  },
];
