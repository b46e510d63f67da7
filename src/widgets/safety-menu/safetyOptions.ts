import { youTubeWatchAddress } from '@/platform/buildSettings';
import { openAddress } from '@/platform/links/openAddress';
import { blockVeskUser, hideYouTubeChannel, hideYouTubeVideo } from '@/services/safety/safetyEdits';
import type { SafetyState } from '@/services/safety/safetyState';
import type { SafetySubject } from '@/services/safety/safetyTarget';
import { showAlert } from '@/shell/dialogs/showAlert';
import type { Option } from '@/shell/sheets/OptionItem';
import { openReport } from './openReport';
import { asMember, showSafetyFailure } from './safetyAlerts';

/** The options of the safety menu for an entry. */
export function safetyOptions(subject: SafetySubject, { uid, blockedUsers }: SafetyState): Option[] {
  const { target, ownerId, channelId } = subject;
  const isOutside = target.kind === 'youtube';
  const report: Option = {
    icon: 'flag-outline',
    title: isOutside ? 'Reportar contenido en Korvex' : 'Reportar',
    subtitle: 'Administración revisará tu reporte de forma confidencial.',
    onPress: () => asMember(() => openReport(subject)),
  };
  if (isOutside) return [report, ...outsideOptions(target.id, channelId)];
  if (!ownerId || ownerId === uid) return [report];
  return [report, blockOption(ownerId, blockedUsers.includes(ownerId))];
}

function outsideOptions(id: string, channelId: string | undefined): Option[] {
  const hideVideo: Option = {
    icon: 'eye-off-outline',
    title: 'No mostrar este video',
    subtitle: 'Esta preferencia se aplica solo en Korvex.',
    onPress: () => hide(() => hideYouTubeVideo(id)),
  };
  const hideChannel: Option = {
    icon: 'remove-circle-outline',
    title: 'No recomendar este canal',
    subtitle: 'Esta preferencia se aplica solo en Korvex.',
    onPress: channelId ? () => hide(() => hideYouTubeChannel(channelId)) : undefined,
  };
  const reportThere: Option = {
    icon: 'logo-youtube',
    title: 'Abrir en YouTube para denunciar',
    subtitle: 'Abre el video y usa su opción Denunciar.',
    onPress: () => openOnYouTube(id.replace(/^youtube:/, '')),
  };
  return [hideVideo, hideChannel, reportThere];
}

function hide(change: () => Promise<void>): void {
  asMember(() => change().then(() => showAlert('Preferencia guardada'), showSafetyFailure));
}

function openOnYouTube(id: string): void {
  if (/^[\w-]{11}$/.test(id)) openAddress(youTubeWatchAddress(id)).catch(showSafetyFailure);
}

function blockOption(ownerId: string, isBlocked: boolean): Option {
  const title = isBlocked ? 'Desbloquear usuario' : 'Bloquear usuario';
  const subtitle = 'Esta preferencia se aplica solo a cuentas de Korvex.';
  const change = () => {
    blockVeskUser(ownerId, !isBlocked).catch(showSafetyFailure);
  };
  const confirm = () =>
    showAlert(title, subtitle, [
      { text: 'Cancelar', style: 'cancel' },
      { text: isBlocked ? 'Desbloquear' : 'Bloquear', style: 'destructive', onPress: change },
    ]);
  return {
    icon: isBlocked ? 'person-add-outline' : 'ban-outline',
    title,
    subtitle,
    onPress: () => asMember(confirm),
  };
}
