/*
 * Renders the pair of fields for a new password and its confirmation, while the caller keeps the
 * text.
 */
import { PasswordField } from '@/shell/widgets/PasswordField';

type NewPassword = { next: string; again: string };

type Props = { typed: NewPassword; onType(part: Partial<NewPassword>): void; maxLength?: number; editable?: boolean };

/**
 * onType reports only the changed part, so the caller must merge it with the rest.
 */
export const NewPasswordFields = ({ typed, onType, ...field }: Props) => (
  <>
    <PasswordField
      name="next"
      title="Enter new password"
      value={typed.next}
      onChangeText={(text) => onType({ next: text })}
      {...field}
      newPassword
    />
    <PasswordField
      name="again"
      title="Confirm new password"
      value={typed.again}
      onChangeText={(text) => onType({ again: text })}
      {...field}
      newPassword
    />
  </>
);
