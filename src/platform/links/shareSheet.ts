import { Share } from 'react-native';
import { type Shareable, shareText } from './shareText';

export async function openShareSheet(content: Shareable): Promise<'shared' | 'dismissed' | 'unavailable'> {
  const { title } = content;
  const { action } = await Share.share({ title, message: shareText(content) }, { subject: title });
  return action === Share.dismissedAction ? 'dismissed' : 'shared';
}
