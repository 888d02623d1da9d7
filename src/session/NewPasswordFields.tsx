import { PasswordField } from '@/shell/widgets/PasswordField';

import { withoutBlanks } from './withoutBlanks';

type NewPassword = { next: string; again: string };

type Props = { typed: NewPassword; onType(part: Partial<NewPassword>): void; maxLength?: number };

/** A new password, twice. The login takes no blanks, so neither do these. */
export const NewPasswordFields = ({ typed, onType, maxLength }: Props) => (
  <>
    <PasswordField
      title="Enter new password"
      value={typed.next}
      onChangeText={(text) => onType({ next: withoutBlanks(text) })}
      maxLength={maxLength}
      newPassword
    />
    <PasswordField
      title="Confirm new password"
      value={typed.again}
      onChangeText={(text) => onType({ again: withoutBlanks(text) })}
      maxLength={maxLength}
      newPassword
    />
  </>
);
