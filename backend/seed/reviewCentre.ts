import { CHANNEL_REVIEWS } from '../content-api/curation.ts';
import type { Fields } from '../firestore/model.ts';
import { DECISIONS } from '../functions/admin/decision.ts';
import { settledUser } from '../functions/userRecord.ts';
import { caseOf } from '../workers/cases.ts';
import type { Post, Video } from './content.ts';
import { channelIdOf, externalIdOf } from './outsideContent.ts';
import { OUTSIDE_CHANNELS } from './outsideVideos.ts';
import { emailOf, PEOPLE } from './people.ts';
import { postRecords } from './postRecords.ts';
import type { Records, Seeding } from './seeding.ts';
import { videoRecords } from './videoRecords.ts';

/** Whoever tries the review centre is Marta. */
export const OWNER = { uid: 'marta', username: 'marta.korvex', name: 'Marta Vidal' };

// biome-ignore format: a record reads best on few lines.
const SUSPENDED: Video = {
  id: 'atajo-prohibido', by: 'dario', clip: 'neon-runner', category: 'Gaming', hoursAgo: 30, views: 4120, likes: 4,
  title: 'El atajo que no quieren que conozcas', text: 'Sin trucos ni programas: solo un salto muy bien medido.',
};

// biome-ignore format: a record reads best on few lines.
const REJECTED: Video = {
  id: 'disco-entero', by: 'bruno', clip: 'record-player', category: 'Música', hoursAgo: 52, views: 310, likes: 2,
  title: 'La cara A completa, sin cortes', text: 'Directo del tocadiscos de mi abuelo.',
};

// biome-ignore format: a record reads best on few lines.
const WAITING: Post = {
  id: 'sorteo-consola', by: 'iker', images: ['photo-handheld'], hoursAgo: 3, views: 0, likes: 0,
  text: '¡Sorteo esta consola! Para participar solo tienes que comentar tu juego favorito.',
};

const REJECTION = 'Reproduce un disco entero sin permiso de sus autores.';

/** Something for every section of the review centre. Nothing of it shows to other users, or goes on by itself. */
export function reviewCentreRecords(seeding: Seeding): Records {
  return {
    [`users/${OWNER.uid}`]: { ...settledUser(OWNER.username, OWNER.name), role: 'moderator' },
    'notifications/demo-reports': {
      type: 'moderation',
      recipientId: OWNER.uid,
      read: false,
      createdAt: seeding.hoursAgo(1),
    },
    ...caseRecords(seeding),
    ...reportRecords(seeding),
    ...supportRequest(seeding),
    ...channelReviews(seeding),
    [`${DECISIONS}/demo-rejection`]: {
      op: 'moderationDecision',
      what: 'Contenido rechazado',
      subject: REJECTED.title,
      target: `publicaciones/${REJECTED.id}`,
      note: REJECTION,
      staffId: OWNER.uid,
      staffEmail: emailOf(OWNER.uid),
      createdAt: seeding.hoursAgo(26),
    },
  };
}

function caseRecords(seeding: Seeding): Records {
  const content = { ...videoRecords(seeding, [SUSPENDED, REJECTED]), ...postRecords(seeding, [WAITING]) };
  const held = (contentPath: string, status: string, hoursAgo: number, about: Fields): Records => {
    const time = seeding.hoursAgo(hoursAgo);
    return {
      [contentPath]: { ...content[contentPath], moderation: { status } },
      [caseOf(contentPath)]: { contentPath, waitsForStaff: true, openedAt: time, updatedAt: time, ...about },
    };
  };
  return {
    ...held(`publicaciones/${SUSPENDED.id}`, 'hidden', 1, {
      ownerId: SUSPENDED.by,
      title: SUSPENDED.title,
      status: 'pending',
      reportSuspension: { active: true },
      suspendedAt: seeding.hoursAgo(1),
    }),
    ...held(`posts/${WAITING.id}`, 'pending', 3, { ownerId: WAITING.by, title: WAITING.text, status: 'pending' }),
    ...held(`publicaciones/${REJECTED.id}`, 'rejected', 20, {
      ownerId: REJECTED.by,
      title: REJECTED.title,
      status: 'rejected',
      reviewNote: REJECTION,
      judgedAt: seeding.hoursAgo(26),
      appealStatus: 'pending',
      appealText: 'El disco lo grabó la banda de mi abuelo en 1974 y tengo el permiso de la familia.',
    }),
  };
}

function reportRecords(seeding: Seeding): Records {
  const report = (reporterId: string, contentPath: string, hoursAgo: number, about: Fields): Records => ({
    [`reports/${contentPath.replaceAll('/', '_')}_${reporterId}`]: {
      contentPath,
      contentId: contentPath.slice(contentPath.indexOf('/') + 1),
      reporterId,
      status: 'pending',
      createdAt: seeding.hoursAgo(hoursAgo),
      ...about,
    },
  });
  const video = `publicaciones/${SUSPENDED.id}`;
  const spam = { kind: 'video', reportedUserId: SUSPENDED.by, reportedText: SUSPENDED.title, reason: 'spam' };
  const [outsideTitle = ''] = OUTSIDE_CHANNELS[1]?.videos[1] ?? [];
  return {
    ...report('teo', video, 1, { ...spam, description: 'El título promete algo que el video no enseña.' }),
    ...report('lola', video, 2, { ...spam, description: 'Lo ha subido tres veces esta semana.', abusiveBlock: true }),
    ...report('maya', `youtube/${externalIdOf('youtube', outsideTitle)}`, 9, {
      kind: 'youtube',
      reason: 'violence',
      description: `«${outsideTitle}» me salió entre videos para niños.`,
    }),
    ...report('sol', 'users/bruno', 40, {
      kind: 'profile',
      reportedUserId: 'bruno',
      reportedText: PEOPLE.find(({ uid }) => uid === 'bruno')?.bio ?? '',
      reason: 'other',
      description: 'Creo que se hace pasar por otra persona.',
      status: 'dismissed',
      reviewNote: 'La cuenta es suya: solo coincide el nombre.',
    }),
  };
}

function supportRequest(seeding: Seeding): Records {
  const text = 'Hola, mi último video aparece como suspendido y no sé por qué. ¿Pueden revisarlo?';
  const path = `chatsupport/${SUSPENDED.by}`;
  const createdAt = seeding.hoursAgo(0.5);
  return {
    [path]: {
      userId: SUSPENDED.by,
      userEmail: emailOf(SUSPENDED.by),
      isSupportChat: true,
      status: 'open',
      lastMessage: text,
      createdAt,
      updated: createdAt,
    },
    [`${path}/messages/question`]: { text, sender: 'user', isBot: false, createdAt },
  };
}

function channelReviews(seeding: Seeding): Records {
  return Object.fromEntries(
    OUTSIDE_CHANNELS.filter(({ official }) => official).map(({ name }, place) => [
      `${CHANNEL_REVIEWS}/${channelIdOf(name)}`,
      {
        name,
        official: true,
        evidence: 'https://example.com/canales-oficiales',
        note: 'Su sitio oficial enlaza a este canal.',
        reviewedAt: seeding.hoursAgo(720 + place * 24),
      },
    ]),
  );
}
