import { useState } from 'react';
import { TextInput } from 'react-native-paper';

import { ink } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { Mytextinput } from './Mytextinput';

type Props = {
  title: string;
  value: string;
  onChangeText(text: string): void;
  maxLength?: number;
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
      secureTextEntry={!shown}
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete={newPassword ? 'new-password' : 'current-password'}
      right={
        <TextInput.Icon
          icon={shown ? 'eye-outline' : 'eye-off-outline'}
          size={moderatescale(22)}
          color={ink.quiet}
          accessibilityLabel={shown ? 'Hide password' : 'Show password'}
          containerColor="transparent"
          forceTextInputFocus={false}
          onPress={() => setShown(!shown)}
        />
      }
    />
  );
}
