import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PickField } from '@/shell/lookups/PickField';
import { cdispatch, useFields } from '@/shell/store';
import { space } from '@/shell/theme/look';
import { IconButton } from '@/shell/widgets/IconButton';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Sheet } from '@/shell/widgets/Sheet';

/** The audit's name, which is typed in a sheet. */
export function NameField() {
  const { SearchCreateAuditNameData: name } = useFields('SearchCreateAuditNameData');
  const renderSheet = (close: () => void) => <NameSheet onClose={close} />;
  return <PickField name="name" label="Name" required value={name} placeholder="Enter Name" sheet={renderSheet} />;
}

/** Starts empty: typing replaces the earlier name, closing without typing keeps it. */
function NameSheet({ onClose }: { onClose(): void }) {
  const [text, setText] = useState('');
  const change = (typed: string) => {
    setText(typed);
    cdispatch({ type: 'SearchCreateAuditNameData', payload: typed });
  };
  return (
    <Sheet title="NAME" onClose={onClose}>
      <View style={styles.field}>
        <Mytextinput
          title="Enter the Name"
          value={text}
          autoFocus
          returnKeyType="done"
          onChangeText={change}
          onSubmitEditing={onClose}
          right={<IconButton icon={{ name: 'send' }} label="Use this name" onPress={onClose} />}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ field: { paddingHorizontal: space.sheet } });
