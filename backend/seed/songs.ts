type Song = readonly [title: string, seconds: number];

interface Album {
  readonly name: string;
  readonly artist: string;
  readonly genre: string;
  /** One of the backend's own pictures. */
  readonly cover: string;
  readonly songs: readonly Song[];
}

/** The invented music catalogue. */
export const ALBUMS: readonly Album[] = [
  {
    name: 'Azotea',
    artist: 'Marea Violeta',
    genre: 'Pop',
    cover: 'photo-rooftop',
    songs: [
      ['Luces de azotea', 204],
      ['Domingo sin prisa', 187],
      ['Lo que dijo la antena', 231],
    ],
  },
  {
    name: 'Último tren',
    artist: 'Kilómetro Neón',
    genre: 'Electronic',
    cover: 'photo-synth',
    songs: [
      ['Autopista de cristal', 256],
      ['Modo nocturno', 198],
      ['Vida extra', 172],
    ],
  },
  {
    name: 'Cara B',
    artist: 'Orquesta Farolito',
    genre: 'Latin',
    cover: 'photo-records',
    songs: [
      ['Cumbia del tocadiscos', 219],
      ['Bolero con estática', 243],
      ['Que no cierre la esquina', 265],
    ],
  },
  {
    name: 'Cuerdas prestadas',
    artist: 'Inés del Faro',
    genre: 'Alternative',
    cover: 'photo-guitar',
    songs: [
      ['Tres acordes y un café', 176],
      ['Mapa de goteras', 208],
      ['Vuelvo el martes', 194],
    ],
  },
  {
    name: 'En vivo en el garaje',
    artist: 'Los Cables Sueltos',
    genre: 'Rock',
    cover: 'photo-concert',
    songs: [
      ['Sube el once', 183],
      ['Prueba de sonido', 162],
      ['Otra y nos vamos', 278],
    ],
  },
];
