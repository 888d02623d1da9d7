import { ChoicePopup } from '@/shell/widgets/ChoicePopup';

import { sortFields, type SortChoice } from './jobOrder';

const choices = Object.keys(sortFields) as SortChoice[];

type Props = { chosen: SortChoice; onChoose(choice: SortChoice): void; onClose(): void };

/** The sort popup of the job lists. */
export const Translationmodal = (props: Props) => <ChoicePopup label="Sort by" choices={choices} {...props} />;
