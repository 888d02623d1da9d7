import { Screen } from '@/shell/widgets/Screen';

/** A placeholder that shows only its name. */
export const CustomSwitch = () => <Screen title="CustomSwitch">{null}</Screen>;
