import { asWritten } from '@/i18n/uiText';
import { openAddress } from '@/platform/links/openAddress';
import { promotionLink } from '@/records/promotions';
import type { PromotionCampaign } from '@/services/promotions/promotions';
import { askToConfirm, showAlert } from '@/shell/dialogs/showAlert';

/** Names the site that a campaign leads to, and opens it if the user agrees. Only https links open. */
export async function visitPromotion({ url, domain }: PromotionCampaign): Promise<void> {
  const link = promotionLink(url);
  if (
    !(await askToConfirm({
      title: 'Abrir sitio externo',
      message: asWritten(link?.hostname ?? domain),
      confirm: 'Continuar',
    }))
  )
    return;
  const fail = () => showAlert('No se pudo abrir el enlace');
  if (link) await openAddress(link.href).catch(fail);
  else fail();
}
