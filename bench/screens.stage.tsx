/*
 * Builds the stage on which a benchmark times a write while twelve screens are mounted. The routes
 * also serve as the start stack: eleven identical screens lie under the one whose remarks field
 * shows the written text. `Stage` puts `measure` on the window, which the benchmark calls.
 * Depending on the address, a write goes to the store or to the state of `Stage`, which a context
 * hands down.
 */
import { registerRootComponent } from 'expo';
import { createContext, useContext, useEffect, useState } from 'react';
import { flushSync } from 'react-dom';

import { App } from '@/shell/App';
import type { RouteName } from '@/shell/navigation/routes';
import { cdispatch, useFields } from '@/shell/store';
import { initialState, type State } from '@/shell/store/initialState';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';
import { RemarksField } from '@/shell/widgets/RemarksField';
import { Screen } from '@/shell/widgets/Screen';

/**
 * Twelve mounted screens of typical size. The top one shows a store field that changes on each keystroke. With ?plain in
 * the URL, the screens read a single context instead of the store.
 */
const isPlain = location.search === '?plain';
const Whole = createContext(initialState);
/**
 * Accepts the same names as `useFields` but ignores them: the reader gets the whole state and
 * rerenders on any change of it.
 */
const useWhole = (..._names: (keyof State)[]): State => useContext(Whole);
/**
 * Chosen once at load, so a component calls the same hook on each render, as React requires.
 */
const useRead = isPlain ? useWhole : useFields;
/**
 * The plain variant replaces this once `Stage` has mounted. `measure` reads the variable at each
 * write, so it picks up the replacement.
 */
let write = (text: string) => cdispatch({ type: 'CCMServiceCarriedOut', payload: text });

const rows = Array.from({ length: 20 }, (_, row) => `Column ${row}`);

/**
 * Reads two fields that the benchmark doesn't write, so a rerender of this screen during a write
 * is pure overhead.
 */
function Under() {
  const { UserName, EmployeeId } = useRead('UserName', 'EmployeeId');
  return (
    <Screen title="Work order">
      <Card>
        {rows.map((title) => (
          <Gridview key={title} title={title} specvalue={`${UserName} ${EmployeeId}`} />
        ))}
      </Card>
    </Screen>
  );
}

function Top() {
  const { UserName, CCMServiceCarriedOut } = useRead('UserName', 'CCMServiceCarriedOut');
  return (
    <Screen title={`Remarks of ${UserName}`}>
      <RemarksField title="Service carried out" value={CCMServiceCarriedOut} onChangeText={write} max={250} />
    </Screen>
  );
}

const under: readonly RouteName[] = [
  'home',
  'Registorcomplaintstatus',
  'BDMList',
  'Scanner',
  'BdmAnalysis',
  'BDMAnalysis2',
  'BDMCheckpoints',
  'Employeelist',
  'Materiallist',
  'Newmaterial',
  'BDMFeedback',
];
const routes = [
  ...under.map((name) => ({ name, getComponent: () => Under })),
  { name: 'BdmAnalysisUpload', getComponent: () => Top } as const,
];
const start = routes.map(({ name }) => ({ name }));

/**
 * Created once, outside `Stage`, so that a state change there passes on the same element and React
 * rerenders just the readers of the context.
 */
const app = <App start={start} routes={routes} />;

function Stage() {
  const [state, setState] = useState(initialState);
  useEffect(() => {
    if (isPlain) write = (text) => setState((last) => ({ ...last, CCMServiceCarriedOut: text }));
    /** Milliseconds from each write until it is painted. */
    const measure = async (times: number) => {
      const took: number[] = [];
      while (took.length < times) {
        await new Promise((resolve) => setTimeout(resolve));
        const from = performance.now();
        // `flushSync` commits the update before it returns, so rendering falls within the timing.
        // The number makes each text differ from the one before.
        flushSync(() => write(`Pump ${took.length} greased`));
        took.push(performance.now() - from);
      }
      return took;
    };
    Object.assign(window, { measure });
  }, []);
  return <Whole value={state}>{app}</Whole>;
}

registerRootComponent(Stage);
