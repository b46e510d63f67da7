import { type Fields, Reference, Timestamp } from '../firestore/model.ts';

/**
 * Records for the tests of the access rules. Ana writes, Cleo has liked, saved and answered, Pia's
 * account is private. Bo is a stranger to all of them.
 */
const approved = { moderation: { status: 'approved' }, visibility: 'public', createdAt: new Timestamp(1_767_225_600) };
const ana = new Reference('users/ana');
const cleo = new Reference('users/cleo');

const post = { ...approved, userRef: ana, text: 'Hola', images: [], likes: 3, saved: 1, comments: 2, share: 0, views: 9 };

export const WORLD: Readonly<Record<string, Fields>> = {
  'users/ana': { username: 'ana', display_name: 'Ana', followers: ['cleo', { id: 'dan' }], following: [], coins: 50, level: 2 },
  'users/bo': { username: 'bo', following: [] },
  'users/cleo': { username: 'cleo' },
  'users/pia': { username: 'pia', privateProfile: true, followers: ['cleo'] },
  'users/ana/savedVideos/video': { videoId: 'video', userRef: ana },
  'users/ana/safetyPreferences/main': { blockedUsers: [] },
  'users/ana/notes/n1': { text: 'Of the backend' },

  'posts/open': post,
  'posts/waiting': { ...post, moderation: { status: 'pending' } },
  'posts/private': { ...post, visibility: 'private' },
  'posts/fans': { ...post, visibility: 'followers' },
  'posts/quiet': { ...post, allowComments: false },
  'posts/unliked': { ...post, likes: 0 },
  'posts/pias': { ...post, userRef: new Reference('users/pia') },
  'postLikes/open_cleo': { userRef: cleo, postRef: new Reference('posts/open') },
  'postLikes/unliked_cleo': { userRef: cleo, postRef: new Reference('posts/unliked') },
  'hiddenPosts/open_ana': { userRef: ana, postRef: new Reference('posts/open') },

  'publicaciones/video': { ...approved, userRef: ana, text: 'Gol', compressedVideo: 'https://media/gol.mp4', views: 5, saved: 0, likedBy: [cleo, 'dan'] },
  'publicaciones/quiet': { ...approved, userRef: ana, text: 'Gol', commentsEnabled: false },
  'videos/old': { ...approved, userRef: ana, text: 'Gol', views: 5 },
  'publicaciones/video/comments/first': { ...approved, userId: 'ana', text: 'Sí', likedBy: ['cleo'], likesCount: 1 },

  'stories/story': { ...approved, userId: 'ana', username: 'ana', mediaUrl: 'https://media/story.jpg', views: ['cleo'], likes: [], replies: 1, shares: 0 },
  'storyReplies/hello': { ...approved, storyId: 'story', senderId: 'ana', receiverId: 'ana', message: 'Hola' },

  'postComments/first': { ...approved, postRef: new Reference('posts/open'), userRef: ana, text: 'Sí', likes: 1, replies: 0, deleted: false },
  'postComments/secret': { ...approved, postRef: new Reference('posts/private'), userRef: cleo, text: 'Sí', likes: 0 },
  'postComments/toPia': { ...approved, postRef: new Reference('posts/pias'), userRef: cleo, text: 'Sí', likes: 0 },
  'commentReplies/reply': { ...approved, commentRef: new Reference('postComments/first'), userRef: ana, text: 'No', likes: 0 },
  'commentReplies/toPia': { ...approved, commentRef: new Reference('postComments/toPia'), userRef: cleo, text: 'No', likes: 0 },
  'commentLikes/first_cleo': { userRef: cleo, commentRef: new Reference('postComments/first') },

  'follows/ana_cleo': { followerId: 'ana', followingId: 'cleo' },
  'notifications/like': { recipientId: 'ana', senderId: 'cleo', type: 'like', read: false },
  'notificaciones/follow': { receiverRef: '/users/ana', senderRef: '/users/cleo', type: 'follow', read: false },

  'chats/talk': { participants: ['ana', 'cleo'], lastMessage: 'Hola', lastSenderId: 'cleo', unreadCount: { ana: 1 } },
  'chats/talk/messages/hello': { text: 'Hola', senderId: 'cleo' },
  'chatsupport/ana': { userId: 'ana', status: 'open' },
  'chatsupport/ana/messages/hello': { text: 'Ayuda', sender: 'user', isBot: false },

  'playlists/mix': { ownerId: 'ana', ownerRef: ana, name: 'Mix', videoIds: [], videoCount: 0 },
  'moderationQueue/case': { ownerId: 'ana', status: 'pending' },
  'profileMediaRequests/avatar': { ownerId: 'ana', moderation: { status: 'pending' } },
  'groups/g1': { name: 'Of the backend', ownerId: 'ana' },
};
