import { registerRootComponent } from 'expo';
import { useState } from 'react';

import { App } from '@/shell/App';
import { RemarksField } from '@/shell/widgets/RemarksField';
import { Screen } from '@/shell/widgets/Screen';

/** A page with nothing but the remarks field: the least that a keystroke can cost. */
function Remarks() {
  const [text, setText] = useState('');
  return (
    <Screen title="Remarks">
      <RemarksField title="Technician Remarks *" value={text} onChangeText={setText} max={250} onDictate={() => {}} />
    </Screen>
  );
}

const routes = [{ name: 'BdmExecution', getComponent: () => Remarks }] as const;
registerRootComponent(() => <App start={[{ name: 'BdmExecution' }]} routes={routes} />);
