import type { Value } from '../store/records';
import { AppText } from './AppText';

type Props = { label: string; value: Value; color?: 'text' | 'blue'; lines?: number };

/** A label followed by its wrapping value. Without a label it is a heading. */
export const ValueLine = ({ label, value, color, lines }: Props) => (
  <AppText kind={label === '' ? 'strong' : 'value'} color={color} numberOfLines={lines}>
    {label !== '' && <AppText kind="label">{label}</AppText>}
    {String(value ?? '')}
  </AppText>
);
