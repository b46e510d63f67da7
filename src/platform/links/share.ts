import { Share } from 'react-native';
import { type Shareable, shareText } from './shareText';

/** Opens the system's share sheet. */
export async function share(content: Shareable): Promise<'shared' | 'dismissed'> {
  const { title } = content;
  const { action } = await Share.share({ title, message: shareText(content) }, { subject: title });
  return action === Share.dismissedAction ? 'dismissed' : 'shared';
}
