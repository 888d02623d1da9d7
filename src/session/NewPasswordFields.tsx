import { PasswordField } from '@/shell/widgets/PasswordField';

type NewPassword = { next: string; again: string };

type Props = { typed: NewPassword; onType(part: Partial<NewPassword>): void; maxLength?: number };

export const NewPasswordFields = ({ typed, onType, maxLength }: Props) => (
  <>
    <PasswordField
      name="next"
      title="Enter new password"
      value={typed.next}
      onChangeText={(text) => onType({ next: text })}
      maxLength={maxLength}
      newPassword
    />
    <PasswordField
      name="again"
      title="Confirm new password"
      value={typed.again}
      onChangeText={(text) => onType({ again: text })}
      maxLength={maxLength}
      newPassword
    />
  </>
);
