import { useState } from 'react';

import { ink } from '../theme/look';
import { IconButton } from './IconButton';
import { Mytextinput } from './Mytextinput';

type Props = {
  name?: string;
  title: string;
  value: string;
  onChangeText(text: string): void;
  maxLength?: number;
  editable?: boolean;
  labelColor?: string;
  newPassword?: boolean;
  onSubmitEditing?(): void;
};

/** A text field that hides what is typed until the eye is tapped. */
export function PasswordField({ newPassword = false, ...field }: Props) {
  const [shown, setShown] = useState(false);
  return (
    <Mytextinput
      {...field}
      isWork={false}
      secureTextEntry={!shown}
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete={newPassword ? 'new-password' : 'current-password'}
      right={
        <IconButton
          icon={{ name: shown ? 'eye-outline' : 'eye-off-outline' }}
          label={`${shown ? 'Hide' : 'Show'}: ${field.title}`}
          color={ink.quiet}
          onPress={() => setShown(!shown)}
        />
      }
    />
  );
}
