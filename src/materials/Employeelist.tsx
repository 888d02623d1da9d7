/*
 * Lets the user search for colleagues, tick several and add them to the work order. Opening,
 * searching and refreshing share one load, which fetches the candidates and leaves out those
 * already assigned. The typed text and the text that the shown rows answer are kept apart, because
 * they differ while a request is running. Adding starts the save without waiting for it, leaves
 * rows for the next visit in the store and goes back.
 */
import { useState } from 'react';

import { failureText, showToast } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { goBack, useParams } from '@/shell/navigation';
import { cdispatch, getState, useWatch } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { EmployeeRow } from '@/shell/store/rows/materials';
import { Footer } from '@/shell/widgets/Footer';
import { Screen } from '@/shell/widgets/Screen';
import { SearchStrip } from '@/shell/widgets/SearchStrip';
import { addAssistedEmployees, withoutAssigned } from '@/steps/employees/assistedList';
import { EmployeeCandidates } from '@/steps/employees/EmployeeCandidates';
import { employeeForms } from '@/steps/employees/employeeForms';
import { loadEmployeeCandidates } from '@/steps/employees/requests';

/** Picks the colleagues who helped with the open work order. */
export function Employeelist() {
  const { PPmemployee } = useParams('Employeelist');
  // A route parameter without a form of its own falls back to BDM, as the lookups by mode below
  // need an existing entry.
  const mode = PPmemployee in employeeForms ? PPmemployee : 'BDM';
  const [search, setSearch] = useState('');
  const [answeredSearch, setAnsweredSearch] = useState('');
  const [rows, setRows] = useState<readonly EmployeeRow[]>();
  const [failure, setFailure] = useState<string>();
  const [selection, setSelection] = useState<readonly EmployeeRow[]>([]);
  const startRequest = useLatestRequest();

  const load = async (text: string) => {
    const isLatest = startRequest();
    const answer = await loadEmployeeCandidates(mode, text);
    // A slow answer to an older text must not replace the rows of a newer one.
    if (!isLatest()) return;
    setFailure(answer.ok ? undefined : failureText(answer));
    // Rows already shown survive a failure. If there are none yet, the list becomes empty instead
    // of staying undefined.
    if (!answer.ok) return setRows((held) => held ?? []);
    // With a non-empty answer to an empty search, such a mode prefers the rows kept from the last
    // visit, unless all of them are assigned by now.
    const reuses = employeeForms[mode].reusesCandidates && text === '' && answer.rows.length > 0;
    const held = reuses ? withoutAssigned(getState().SelectedEmpList) : [];
    const shown = held.length > 0 ? held : withoutAssigned(answer.rows).map((row) => ({ ...row, checkemp: false }));
    setRows(shown);
    setAnsweredSearch(text);
    // A tick given while the answer was on its way must not stay behind unseen.
    setSelection((held) => held.filter((ticked) => shown.some((row) => isSame(row, ticked))));
    if (shown.length === 0) showToast('There is no secondary Employee.');
  };
  useWatch([], () => load(''));

  const searchFor = (text: string) => {
    setSearch(text);
    setSelection([]);
    void load(text.trim());
  };

  const toggle = (row: EmployeeRow) =>
    setSelection((held) => (held.some((one) => isSame(one, row)) ? held.filter((one) => !isSame(one, row)) : [...held, row]));

  const add = () => {
    void addAssistedEmployees(mode, selection);
    // The next visit starts without a search.
    cdispatch({ type: 'SelectedEmpList', payload: answeredSearch === '' ? (rows ?? []) : [] });
    goBack();
  };

  return (
    <Screen title="Assisted Employee" scrolls={false} footer={Boolean(rows?.length) && <Footer title="Add" nextBtn={add} />}>
      <SearchStrip placeholder="Search by Employee Name" value={search} onSearch={searchFor} />
      <EmployeeCandidates
        // New results start scrolled to the top.
        key={answeredSearch}
        several
        rows={rows}
        failure={failure}
        chosen={selection}
        onChoose={toggle}
        onRefresh={failure === undefined ? undefined : () => load(search)}
      />
    </Screen>
  );
}

/**
 * Compares ids, since two employees can share a name.
 */
const isSame = (one: EmployeeRow, other: EmployeeRow) => sameId(one.EmployeeIDPK, other.EmployeeIDPK);
