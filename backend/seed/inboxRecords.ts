import { Reference } from '../firestore/model.ts';
import { answerTo } from '../workers/messages/assistantAnswers.ts';
import type { Video } from './content.ts';
import { CHATS, NOTICES, PLAYLISTS, SAVED_VIDEOS, SUPPORT_QUESTIONS } from './inbox.ts';
import { DEMO_UID, emailOf } from './people.ts';
import { personRef, type Records, type Seeding } from './seeding.ts';

export function inboxRecords(seeding: Seeding, videos: readonly Video[]): Records {
  return {
    ...savedVideoRecords(seeding),
    ...playlistRecords(seeding, videos),
    ...noticeRecords(seeding),
    ...chatRecords(seeding),
    ...supportRecords(seeding),
  };
}

function savedVideoRecords(seeding: Seeding): Records {
  return Object.fromEntries(
    SAVED_VIDEOS.map((videoId, index) => [
      `users/${DEMO_UID}/savedVideos/${videoId}`,
      {
        videoId,
        videoRef: new Reference(`publicaciones/${videoId}`),
        userRef: personRef(DEMO_UID),
        createdAt: seeding.hoursAgo(index + 1),
      },
    ]),
  );
}

function playlistRecords(seeding: Seeding, videos: readonly Video[]): Records {
  return Object.fromEntries(
    PLAYLISTS.map(({ id, name, videos: videoIds, daysAgo }) => {
      const first = videos.find((video) => video.id === videoIds[0]);
      return [
        `playlists/${id}`,
        {
          ownerId: DEMO_UID,
          ownerRef: personRef(DEMO_UID),
          name,
          thumbnail: first ? seeding.media(`${first.cover ?? first.clip}.jpg`) : '',
          videoIds: [...videoIds],
          videoCount: videoIds.length,
          createdAt: seeding.hoursAgo(daysAgo * 24),
          updatedAt: seeding.hoursAgo(daysAgo * 24),
        },
      ];
    }),
  );
}

function noticeRecords(seeding: Seeding): Records {
  return Object.fromEntries(
    NOTICES.map(({ type, from, video, post, chat, text, hoursAgo, read = false }, index) => [
      `notifications/${DEMO_UID}-${index + 1}`,
      {
        type,
        recipientId: DEMO_UID,
        ...(from && { senderId: from }),
        ...(video && { targetType: 'video', videoId: video, postId: video }),
        ...(post && { targetType: 'post', postId: post }),
        ...(chat && { chatId: chat }),
        text: text ?? null,
        read,
        createdAt: seeding.hoursAgo(hoursAgo),
      },
    ]),
  );
}

function chatRecords(seeding: Seeding): Records {
  const records: Records = {};
  for (const { with: friend, unread, messages } of CHATS) {
    const path = `chats/${DEMO_UID}_${friend}`;
    messages.forEach(([senderId, text, hoursAgo], index) => {
      const createdAt = seeding.hoursAgo(hoursAgo);
      records[`${path}/messages/${index + 1}`] = { text, senderId, createdAt };
      records[path] = {
        participants: [DEMO_UID, friend],
        unreadCount: { [DEMO_UID]: unread, [friend]: 0 },
        lastMessage: text,
        lastSenderId: senderId,
        lastMessageAt: createdAt,
        updatedAt: createdAt,
        createdAt: seeding.hoursAgo(messages[0]?.[2] ?? 0),
      };
    });
  }
  return records;
}

function supportRecords(seeding: Seeding): Records {
  const path = `chatsupport/${DEMO_UID}`;
  const opening = { userId: DEMO_UID, userEmail: emailOf(DEMO_UID), isSupportChat: true, status: 'open' };
  const records: Records = {};
  SUPPORT_QUESTIONS.forEach(([text, hoursAgo], index) => {
    const [asked, answered] = [seeding.hoursAgo(hoursAgo), seeding.hoursAgo(hoursAgo - 0.001)];
    records[`${path}/messages/question-${index}`] = { text, sender: 'user', isBot: false, createdAt: asked };
    records[`${path}/messages/answer-${index}`] = {
      ...answerTo(text),
      sender: 'bot',
      isBot: true,
      createdAt: answered,
    };
    records[path] = { ...opening, createdAt: records[path]?.createdAt ?? asked, lastMessage: text, updated: asked };
  });
  return records;
}
