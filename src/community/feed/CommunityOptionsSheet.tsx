/*
 * Shows the menu of a post, with one set of sections for its owner and another for everybody else.
 * Fixed tables hold the texts, the grouping and the colouring, and `itemOf` joins them with the
 * theme and the callback at each render. The sheet performs no action itself: it reports the
 * chosen key through `onChoose`.
 */
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { Option } from '@/shell/sheets/OptionItem';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { OptionsSection } from '@/shell/sheets/OptionsSection';
import type { OpenedSheet } from '@/shell/sheets/openSheet';
import { Sheet } from '@/shell/sheets/Sheet';
import { useTheme } from '@/shell/theme/useTheme';

/**
 * `satisfies` checks each entry but keeps the exact keys. A `Record<string, Option>` annotation
 * would turn `PostOption` into a plain string.
 */
const OPTIONS = {
  edit: { icon: 'create-outline', title: 'Editar publicación', subtitle: 'Modificar el contenido' },
  pin: { icon: 'pin-outline', title: 'Fijar publicación', subtitle: 'Mostrar primero' },
  save: { icon: 'bookmark-outline', title: 'Guardar publicación', subtitle: 'Añadir a tus guardados' },
  copyLink: { icon: 'link-outline', title: 'Copiar enlace', subtitle: 'Copiar URL' },
  share: { icon: 'share-social-outline', title: 'Compartir publicación', subtitle: 'Enviar a amigos' },
  remove: { icon: 'trash-outline', title: 'Eliminar publicación', subtitle: 'Eliminar permanentemente' },
  notInterested: {
    icon: 'eye-off-outline',
    title: 'No me interesa',
    subtitle: 'Mostrar menos publicaciones similares',
  },
  unfollow: { icon: 'person-remove-outline', title: 'Dejar de seguir', subtitle: 'No verás más publicaciones' },
  report: { icon: 'flag-outline', title: 'Reportar publicación', subtitle: 'Reportar contenido' },
  hide: { icon: 'ban-outline', title: 'Ocultar publicación', subtitle: 'No volver a mostrar' },
} satisfies Record<string, Option>;

/**
 * A new entry above joins this type by itself, but shows up only once a section below lists it.
 */
export type PostOption = keyof typeof OPTIONS;
type Sections = readonly (readonly PostOption[])[];

/**
 * Each inner array is one section, drawn in this order. Its first option serves as the React key,
 * so a section can't be empty and no two in a set may start alike.
 */
const FOR_OWNER: Sections = [['edit', 'pin', 'save', 'copyLink', 'share'], ['remove']];
const FOR_VISITOR: Sections = [
  ['save', 'copyLink', 'share'],
  ['notInterested', 'unfollow'],
  ['report', 'hide'],
];
/**
 * Affects the colour only and asks for no confirmation.
 */
const IN_RED: readonly PostOption[] = ['remove', 'report', 'hide'];

interface CommunityOptionsSheetProps extends OpenedSheet {
  isOwner: boolean;
  /** Called after the sheet has gone. */
  onChoose: (option: PostOption) => unknown;
}

export function CommunityOptionsSheet({ isOwner, onChoose, sheet, onClose }: CommunityOptionsSheetProps) {
  useUiLanguage();
  const { theme } = useTheme();
  // The colour and the handler come after the spread, so they would win over the same fields in
  // the table. An option that isn't red gets an undefined colour, which leaves the choice to the
  // row.
  const itemOf = (option: PostOption): Option => ({
    ...OPTIONS[option],
    color: IN_RED.includes(option) ? theme.dangerText : undefined,
    onPress: () => onChoose(option),
  });
  return (
    <Sheet sheet={sheet} label={uiText('Opciones de publicación')} snapPoints={['80%']} onClose={onClose}>
      <OptionsHeader title="Opciones de publicación" onClose={() => sheet.close()} />
      {(isOwner ? FOR_OWNER : FOR_VISITOR).map((options) => (
        <OptionsSection key={options[0]} items={options.map(itemOf)} sheet={sheet} />
      ))}
    </Sheet>
  );
}
