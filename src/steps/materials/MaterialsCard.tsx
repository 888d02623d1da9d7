import { openRoute } from '@/shell/navigation';
import { IconNames } from '@/shell/tables/IconNames';
import { LinkCard } from '@/shell/widgets/LinkCard';

/** Shows how many materials the work order has, and opens the materials screen. */
export const MaterialsCard = ({ title, count }: { title: string; count?: string | number }) => (
  <LinkCard
    icon={{ font: 'material', name: IconNames.shoppingcart }}
    title={title}
    count={count}
    onPress={() => openRoute('Newmaterial')}
  />
);
